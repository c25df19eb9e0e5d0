using System.Text.RegularExpressions;
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Developer;

/// <summary>Opens every page below the one on the screen by taps, and leaves it again.</summary>
internal sealed partial class PageWalker(World world)
{
    /// <summary>After so many similar elements in a row the walker skips the rest of a collection.</summary>
    private const int EnoughAlike = 2;

    private readonly HashSet<string> _knownPages = [];

    /// <summary>The path of each page that was entered, such as "/Library/TwUtils/Logs".</summary>
    public List<string> Visited { get; } = [];

    public void Walk(string path = "")
    {
        Unfold();
        WalkDoors(path);
        if (Buttons("DownLast") is not [var toTheEnd, ..])
            return;
        world.Tap(toTheEnd);
        WalkDoors(path);
    }

    [GeneratedRegex(@"[-\d.]+")]
    private static partial Regex Numbers { get; }

    private List<GuiControl> Buttons(params string[] pictures) =>
        world.Controls().FindAll(control => control.Kind == GuiControlKind.Button && pictures.Contains(control.Picture));

    private List<GuiControl> Exits() => Buttons("Exit", "Back", "List");

    /// <summary>Opens each folded group once. Of some groups only one can be open at a time.</summary>
    private void Unfold()
    {
        var done = new HashSet<string>();
        while (world.Controls().Find(control => control.Text.EndsWith("[Show]") && control.Kind == GuiControlKind.Button
            && done.Add(control.Text)) is { } fold)
            world.Tap(fold);
    }

    private void WalkDoors(string path)
    {
        var isData = path.Contains("/Life", StringComparison.Ordinal) || path.Contains("/Fields", StringComparison.Ordinal);
        for (var (i, alike) = (0, 0); Buttons("Enter").ElementAtOrDefault(i) is { } door && !(isData && alike == EnoughAlike); i++)
        {
            var before = ReadPage();
            world.Tap(door);
            Assert.True(ReadPage() != before, $"Door {i} of {path} leads nowhere");
            var inner = $"{path}/{door.ToolTip.Replace("Enter ", "")}";
            Visited.Add(inner);
            alike = _knownPages.Add(ReadPage()) ? 0 : alike + 1;
            if (alike == 0)
                Walk(inner);
            world.Tap(Exits()[^1]);
        }
    }

    /// <summary>The words of the innermost page, without its name and its numbers.</summary>
    private string ReadPage()
    {
        var controls = world.Controls();
        var own = controls.Skip(controls.FindLastIndex(control => control.Picture is "Exit" or "Back" or "List") + 2).SkipLast(1);
        return Numbers.Replace(string.Join('|', own.Where(c => c.Kind != GuiControlKind.Field).Select(c => c.Caption)), "");
    }
}
