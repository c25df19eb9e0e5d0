/*
 * Compares where views are kept with whether they can come to the screen. WhatIsShown does its
 * whole search in its constructor, so the two queries only look up results: one goes through the
 * view classes by namespace, the other through the templates by folder. Both lists are reported
 * together, so one run names every misplaced view.
 */
namespace Tovlin.Game.Tests.Unopened;

public class UnopenedTests
{
    private const string Space = "Tovlin.Unopened";
    private const string Folder = "unopened/";

    /// <summary>This keeps unused views apart from those in use, and finds a window that nothing opens by mistake.</summary>
    [Fact]
    public void Unused_views_are_in_the_folder_Unopened_and_used_ones_are_not()
    {
        using var world = new World();
        var shown = new WhatIsShown(world.Options.AssetsFolder);
        // Equal flags mean a mistake: apart and shown (true, true), or among the used ones and not
        // shown (false, false). Different flags are as they should be.
        var classes = from type in WhatIsShown.Visible
                      let isApart = type.Namespace!.StartsWith(Space, StringComparison.Ordinal)
                      where isApart == shown.Shows(type)
                      select isApart
                          ? $"{type.FullName} is shown now: move it from src/Game/Unopened to the folder of its feature"
                          : $"{type.FullName} is shown by nothing: open it from somewhere, or move it to src/Game/Unopened";
        var templates = from path in shown.Templates.SelectMany(same => same)
                        let isApart = path.StartsWith(Folder, StringComparison.Ordinal)
                        where isApart == shown.Shows(path)
                        select isApart
                            ? $"{path}.xml is opened now: move it from assets/views/unopened to the folder of its feature"
                            : $"{path}.xml is opened by nothing: open it from somewhere, or move it to assets/views/unopened";
        Findings.AssertNone([.. classes, .. templates]);
    }
}
