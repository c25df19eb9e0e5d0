using System.Numerics;

namespace Tovlin.Game.Tests.Support;

/// <summary>Measures the texts that stand on the screen: none may be cut short, leave its box, or lie on another one.</summary>
internal static class TextFit
{
    /// <summary>Canvas units by which boxes may touch; lines are higher than their letters.</summary>
    private const float Slack = 4;

    public static IEnumerable<string> Problems(SceneObject root)
    {
        root.World.Layout.RebuildNow(root);
        var texts = Labels(root).Select(label => (Label: label, Ink: InkOf(label))).ToList();
        foreach (var (label, ink) in texts)
        {
            if (label.Layout.IsCut)
                yield return $"{Name(label)} is cut short";
            if (label.Layout.Size.X > label.Placement.Width + Slack)
                yield return $"{Name(label)} is wider than its place";
            if (BoxAround(label) is { } box && !Holds(BoxOf(box.Placement, box.Placement.Rect), ink))
                yield return $"{Name(label)} leaves {box.Object.Name}";
            foreach (var other in texts.TakeWhile(other => other.Label != label).Where(other => Overlap(ink, other.Ink)))
                yield return $"{Name(label)} lies on {Name(other.Label)}";
        }
    }

    private static IEnumerable<Label> Labels(SceneObject thing)
    {
        if (!thing.ActiveSelf || thing.Get<Group>() is { Alpha: <= 0 })
            return [];
        var below = thing.Children.SelectMany(Labels);
        return thing.Get<Label>() is { Text.Length: > 0, Alpha: > 0 } label ? below.Prepend(label) : below;
    }

    /// <summary>The card, button or pill that the text stands on.</summary>
    private static Panel? BoxAround(Label label)
    {
        for (var thing = label.Object.Parent; thing is not null && thing.Get<RecyclingList>() is null; thing = thing.Parent)
        {
            if (thing.Get<Panel>() is { Look: not null } panel)
                return panel;
        }

        return null;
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
