/*
 * Draws the developer page from which the library's tools are opened, and formats byte counts for
 * it. InspectAllUtils lists the sections, and Section draws a page only while it is entered. What
 * must survive between two drawings, such as the entered pages and the screenshot tool, is held by
 * a Toolbox in a slot of the current world. The pages read most values anew at each drawing and
 * write a setting back only when it was edited or reset.
 */
namespace Tarnwick.Foundation;

/// <summary>A developer page with all tools of this library.</summary>
public static partial class TwUtils
{
    public const string TARNWICK = "Tarnwick";

    private static Toolbox Current => World.Current.Slot<Toolbox>();

    /// <summary>
    /// Rounds down to whole units of 1024 x 1024 bytes: 1,572,864 bytes become 1536 and then 1,
    /// shown as "1 Mb". Anything smaller than one unit shows 0.
    /// </summary>
    public static string ToMegabytes(long bytes) => TwGeneral.F("{0} Mb", (bytes >> 10) / 1024);

    public static string ToMegabytes(uint bytes) => ToMegabytes((long)bytes);

    public static void InspectAllUtils()
    {
        tavi.Nl();
        // Stays open until the method returns, so that it encloses all the sections below.
        using var context = Current._enteredIndex.StartContext();
        Section("Singletons", Singleton.Collector.Inspect);
        Section("TAVI Documentation", Tavi_Documentation.Inspect);
        Section("Data", InspectData);
        "Logs".TaviLabel().Enter_Inspect(TwLog.LogHandler).Nl();
        "Profiler".TaviLabel().Enter_Inspect(TwDebug.TimeProfiler.Instance).Nl();
        Section("Time & Audio", InspectTime);
        "Screen Shots".TaviLabel().Enter_Inspect(Current.screenShots).Nl();
        Section("Texture Utils", InspectTextures);
        Section("Debug", TwDebug.Inspect);
    }

    private static void Section(string name, Action page)
    {
        if (name.TaviLabel().IsEntered().Nl())
            tavi.Nested_Inspect(page).Nl();
    }

    private static void Line(string name, string value) => $"{name}: {value}".TaviLabel().Nl();

    private static void InspectTextures()
    {
        if (!World.Current.Device.IsEditor)
        {
            "Only in Editor".TaviLabel().WriteWarning();
            return;
        }

        "The sprite whose texture is wanted.".TaviLabel().WriteHint();
        "Extract Sprite Atlas Texture".TaviLabel().Edit(ref Current.extracted).Nl();
    }

    private static void InspectData()
    {
        // The data page has its own context inside that of InspectAllUtils, so entering Cache or
        // Reflection doesn't change which outer section is open.
        using var context = Current._enteredData.StartContext();
        Section("Cache", InspectCaches);
        Section("Reflection", TwGeneral.Reflector.Inspect);
        // While a subpage is open, it takes the place of the folders and memory figures below.
        if (Current._enteredData.IsAnyEntered)
            return;
        // Without a path there is no button. A click opens the folder and also copies its path.
        if (World.Current.Files.Path is { } folder && "Player Data Folder".TaviLabel().Click().Nl())
        {
            TwFile.Explorer.OpenPath(folder);
            tavi.SetCopyPasteBuffer(folder);
        }

        if (World.Current is { Device.IsEditor: true, Files.Path: { } logs } && "Editor Data Folder".TaviLabel().Click().Nl())
            TwFile.Explorer.OpenPath(logs);

        // These figures describe the last garbage collection, not this moment. GetTotalMemory
        // below is current, and passing false keeps it from waiting for a collection.
        var memory = GC.GetGCMemoryInfo();
        Line("Managed heap", ToMegabytes(memory.TotalCommittedBytes));
        Line("Managed, in use", ToMegabytes(GC.GetTotalMemory(forceFullCollection: false)));
        Line("Short-lived", ToMegabytes(memory.GenerationInfo[0].SizeBeforeBytes));
        Line("Total allocated", ToMegabytes(Environment.WorkingSet));
        // Committed memory outside the heap plus the free gaps inside it. With 100 Mb committed, a
        // heap of 80 and gaps of 5, the result is 25. Negative results are shown as 0.
        Line("Reserved, unused", ToMegabytes(Math.Max(0, memory.TotalCommittedBytes - memory.HeapSizeBytes + memory.FragmentedBytes)));
        "Unload Unused Assets".TaviLabel().Click(World.Current.Sprites.UnloadUnused).Nl();
    }

    private static void InspectCaches()
    {
        var downloads = World.Current.Assets.Downloads;
        if (TwGeneral.F("Clear All [{0}]", $"{downloads.Caches.Count}").TaviLabel().ClickConfirm("clCach").Nl())
            tavi.GameView.ShowNotification(downloads.Clear() ? "Bundles were cleared" : "ERROR: Bundles are being used");
        "Caches".TaviLabel(tavi.Styles.ListLabel).Nl();
        // Loops over a copy, because clearing a cache inside the loop may change the list.
        foreach (var path in downloads.Caches.ToArray())
        {
            if (Icon.Delete.Click())
                tavi.GameView.ShowNotification(downloads.Clear(path) ? "Bundle was cleared" : "ERROR: Bundle is being used");
            Icon.Folder.Click(() => TwFile.Explorer.OpenPath(path));
            Icon.Copy.Click(() => tavi.SetCopyPasteBuffer(path));
            path.TaviLabel().Nl();
        }
    }

    private static void InspectTime()
    {
        var world = World.Current;
        // Properties can't be passed by reference, so the fields edit these copies, and accepted
        // values are assigned back.
        var (longestFrame, scale, frameRate) = (world.Clock.LongestFrame, (float)Time.Scale, world.LivelyFrameRate);
        // Zero and negative values are dropped, and the clock keeps its old value.
        if ("Longest frame".TaviLabel(110).EditDelayed(ref longestFrame).Nl() && longestFrame > 0)
            world.Clock.LongestFrame = longestFrame;
        Line("Game time", TwGeneral.SecondsToReadableString(Time.Elapsed));
        Line("Audio clock", TwGeneral.SecondsToReadableString(Time.RealElapsed));
        "Sounds follow the real clock. Schedule them by it: the game's time is scaled, and skips long frames.".TaviLabel().WriteHint();
        "A clip lasts as many seconds as its samples divided by its frequency.".TaviLabel().WriteHint();
        Line("Unscaled time", TwGeneral.SecondsToReadableString(Time.UnscaledElapsed));
        Line("Frames", $"{Time.Frame}");
        if ("Time scale".TaviLabel(110).Edit(ref scale, 0f, 4f))
            Time.Scale = scale;
        // The small tolerance absorbs float rounding. The copy already holds a value edited just
        // above, so the button appears at once.
        if (Math.Abs(scale - 1) > 1e-5 && Icon.Refresh.Click("Back to 1"))
            Time.Scale = 1;
        tavi.Nl();
        Line("Last frame", TwGeneral.SecondsToReadableString(Time.Delta));
        Line("Since the start", TwGeneral.SecondsToReadableString(Time.RealElapsed));
        "Frame-Rate".TaviLabel(110).Edit(ref frameRate).Nl();
        // Both rates are set together, but only after a real change. Otherwise merely drawing this
        // page would overwrite CalmFrameRate with the lively rate.
        if (frameRate > 0 && frameRate != world.LivelyFrameRate)
            world.LivelyFrameRate = world.CalmFrameRate = frameRate;
    }

    /// <summary>
    /// Holds the page's state for one world. It is a class, so Edit can change its extracted field
    /// by reference through Current.
    /// </summary>
    private sealed class Toolbox
    {
        public readonly ScreenShootTaker screenShots = new();
        public readonly tavi.EnterExitContext _enteredIndex = new("inspEnt");
        public readonly tavi.EnterExitContext _enteredData = new("inspEntDta");
        public Sprite? extracted;
    }
}
