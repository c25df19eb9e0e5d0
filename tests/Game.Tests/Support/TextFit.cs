using System.Numerics;

namespace Tovlin.Game.Tests.Support;

internal sealed record Misfit(Label Label, string How, Label? Other = null);

/// <summary>Measures the texts that stand on the screen: none may be cut short, leave its box, or lie on another one.</summary>
internal static class TextFit
{
    /// <summary>In canvas units: how far boxes may overlap. Lines are higher than their letters.</summary>
    private const float Slack = 4;

    /// <summary>The smallest readable size of letters, in canvas units. It is ten pixels in the smallest window.</summary>
    private const float SmallestText = 19.5f;

    public static IEnumerable<string> Problems(SceneObject root) =>
        Misfits(root).Select(misfit => $"{Name(misfit.Label)} {misfit.How}{(misfit.Other is { } other ? " " + Name(other) : "")}");

    public static IEnumerable<Misfit> Misfits(SceneObject root)
    {
        root.World.Layout.RebuildNow(root);
        var texts = Labels(root).Select(label => (Label: label, Ink: InkOf(label))).ToList();
        foreach (var (label, ink) in texts)
        {
            if (label.Layout.IsCut)
                yield return new(label, "is cut short");
            if (label.Layout.IsTorn)
                yield return new(label, "has a word that is torn apart");
            if (label.FontSize * label.Layout.Factor < SmallestText)
                yield return new(label, $"is too small to be read: {label.FontSize * label.Layout.Factor:0}");
            if (label.Layout.Size.X > label.Placement.Width + Slack)
                yield return new(label, "is wider than its place");
            if (BoxesAround(label).FirstOrDefault() is { } box && !Holds(BoxOf(box.Placement, box.Placement.Rect), ink))
                yield return new(label, $"leaves {box.Object.Name}");
            foreach (var other in texts.TakeWhile(other => other.Label != label).Where(other => Overlap(ink, other.Ink)))
            {
                if (LayerOf(label) == LayerOf(other.Label) && Overlap(Unmasked(label, ink), Unmasked(other.Label, other.Ink)))
                    yield return new(label, "lies on", other.Label);
            }
        }
    }

    /// <summary>Finds texts whose badge or button stands out sideways from its card or from the screen. Some are meant to.</summary>
    public static IEnumerable<Misfit> Overhangs(SceneObject root) =>
        from label in Labels(root)
        let boxes = BoxesAround(label).Select(panel => panel.Placement).Append(root.World.Root.Placement).Take(2).ToList()
        where boxes.Count == 2
        let inner = BoxOf(boxes[0], boxes[0].Rect)
        let outer = BoxOf(boxes[1], boxes[1].Rect)
        where inner.XMin < outer.XMin - Slack || inner.XMax > outer.XMax + Slack
        select new Misfit(label, $"pushes its box out of {boxes[1].Object.Name}");

    public static IEnumerable<Label> Labels(SceneObject thing)
    {
        if (!thing.ActiveSelf || thing.Get<Group>() is { Alpha: <= 0 })
            return [];
        var below = thing.Children.SelectMany(Labels);
        return thing.Get<Label>() is { Text.Length: > 0, Alpha: > 0 } label ? below.Prepend(label) : below;
    }

    /// <summary>The panels that the text stands on, such as buttons and cards, the nearest first.</summary>
    private static IEnumerable<Panel> BoxesAround(Label label) => Above(label)
        .TakeWhile(thing => thing.Get<RecyclingList>() is null && thing.Get<ScrollView>() is null)
        .Select(thing => thing.Get<Panel>())
        .OfType<Panel>()
        .Where(panel => panel.Look is not null);

    /// <summary>
    /// The nearest part around the text that fills the whole screen, such as a banner with its veil. Texts in different ones may cover each
    /// other.
    /// </summary>
    private static SceneObject? LayerOf(Label label) =>
        Above(label).FirstOrDefault(thing => Vector2.Distance(thing.Placement.Size, thing.World.CanvasSize) < Slack);

    private static Rect Unmasked(Label label, Rect ink) => Above(label)
        .Where(thing => thing.Get<Mask>() is { Enabled: true })
        .Aggregate(ink, (seen, mask) => seen.Common(BoxOf(mask.Placement, mask.Placement.Rect)));

    private static IEnumerable<SceneObject> Above(Label label)
    {
        for (var thing = label.Object.Parent; thing is not null; thing = thing.Parent)
            yield return thing;
    }

    private static Rect InkOf(Label label)
    {
        var (lines, rect) = (label.Layout.Lines, label.Placement.Rect);
        var (left, right) = (lines.Min(line => line.X), lines.Max(line => line.X + line.Width));
        var bottom = lines[^1].Top + lines[^1].Height;
        return BoxOf(label.Placement, new(rect.XMin + left, rect.YMax - bottom, right - left, bottom - lines[0].Top));
    }

    private static Rect BoxOf(Placement place, Rect local)
    {
        var low = place.ToWorld(new Vector3(local.XMin, local.YMin, 0)) * 100;
        var high = place.ToWorld(new Vector3(local.XMax, local.YMax, 0)) * 100;
        return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    private static bool Holds(Rect box, Rect ink) =>
        ink.XMin >= box.XMin - Slack && ink.XMax <= box.XMax + Slack && ink.YMin >= box.YMin - Slack && ink.YMax <= box.YMax + Slack;

    private static bool Overlap(Rect a, Rect b) =>
        Math.Min(a.XMax, b.XMax) - Math.Max(a.XMin, b.XMin) > Slack && Math.Min(a.YMax, b.YMax) - Math.Max(a.YMin, b.YMin) > Slack;

    private static string Name(Label label) => $"{label.Object.Name} \"{label.Text}\"";
}
