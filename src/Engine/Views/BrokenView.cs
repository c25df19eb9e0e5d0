using Tovlin.Engine.Drawing;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Typography;
using Tovlin.Engine.Widgets;

namespace Tovlin.Engine.Views;

/// <summary>Takes the place of a view, or a part of one, that couldn't be built, and shows the reason. A tap removes it.</summary>
public sealed class BrokenView : Component
{
    public IReadOnlyList<ViewProblem> Problems { get; private set; } = [];

    internal static SceneObject Mark(SceneObject parent, string name, IReadOnlyList<ViewProblem> problems)
    {
        var mark = new SceneObject(parent.World, name, parent, true);
        mark.Add<BrokenView>().Problems = problems;
        mark.Placement.SizeDelta = new(640, 160);
        mark.Add<Panel>().Look = ThemeDefaults.Panel;
        mark.Add<Button>().SceneClicked += mark.Destroy;
        var item = mark.Add<LayoutItem>();
        (item.PreferredWidth, item.PreferredHeight) = (640, 160);

        var label = new SceneObject(parent.World, "Reason", mark, true).Add<Label>();
        label.Placement.Fill(20);
        (label.Style, label.Text, label.ReadsTags) = (ThemeDefaults.Text with { Size = 24 }, problems[^1].ToString(), false);
        label.CatchesPointer = false;
        return mark;
    }
}
