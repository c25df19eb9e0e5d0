using Tovlin.Engine.Drawing;
using Tovlin.Engine.Figures;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Typography;
using Tovlin.Engine.Widgets;

namespace Tovlin.Engine.Views;

/// <summary>The components that belong to each element of the templates.</summary>
internal static class Element
{
    private static readonly Dictionary<string, Action<SceneObject>> Parts = new()
    {
        ["scene"] = static _ => { },
        ["view"] = static _ => { },
        ["node"] = static _ => { },
        ["group"] = static o => o.Add<Group>(),
        ["column"] = static o => o.Add<ColumnLayout>(),
        ["row"] = static o => o.Add<RowLayout>(),
        ["grid"] = static o => o.Add<GridLayout>(),
        ["panel"] = static o => o.Add<Panel>(),
        ["image"] = AddImage,
        ["label"] = static o => o.Add<Label>().CatchesPointer = false,
        ["figure"] = static o => o.Add<Figure>().CatchesPointer = false,
        ["polyline"] = static o => o.Add<Polyline>().CatchesPointer = false,
        ["button"] = AddButton,
        ["slider"] = static o => o.Add<Slider>(),
        ["text-field"] = static o => o.Add<TextField>(),
        ["tap-area"] = static o => o.Add<TapTarget>(),
        ["scroll"] = AddScroll,
        ["list"] = AddList,
    };

    public static IEnumerable<string> Names => Parts.Keys;

    /// <summary>Adds the components of an element to an object. Returns false if there is no such element.</summary>
    public static bool TryDress(SceneObject o, string element)
    {
        if (!Parts.TryGetValue(element, out var add))
            return false;
        add(o);
        return true;
    }

    private static void AddImage(SceneObject o)
    {
        var image = o.Add<Image>();
        (image.KeepAspect, image.CatchesPointer) = (true, false);
    }

    /// <summary>Adds a button, which is also a row: icon and text lie side by side in its middle.</summary>
    private static void AddButton(SceneObject o)
    {
        o.Add<Button>();
        var row = o.Add<RowLayout>();
        (row.AlignX, row.Gap) = (Alignment.Center, 12);
    }

    private static void AddScroll(SceneObject o)
    {
        o.Add<TapTarget>();
        o.Add<Mask>();
        o.Add<ScrollView>().Horizontal = false;
    }

    private static void AddList(SceneObject o)
    {
        AddScroll(o);
        o.Add<RecyclingList>();
    }
}
