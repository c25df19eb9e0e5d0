/*
 * Checks how PersistentData is saved, loaded and carried over into a new life. The tests hook into
 * the SaveLoad events to mark the data, to make a save fail or to note frames, and look at the
 * stored text under "global_save". The constructor initialises the data before each test, as
 * saving and loading build on it.
 */
using Newtonsoft.Json.Linq;

namespace Tovlin.Game.Tests.App;

public sealed class SaveServiceTests : IDisposable
{
    private readonly FrameOfGame game = new();

    public SaveServiceTests() => game.Api.PersistentData.Initialize();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_life_is_loaded_even_if_the_type_names_in_its_save_are_wrong()
    {
        // The handlers write into the data just before it is saved, so the two marks can be
        // recognised after loading.
        game.Context.Events.SaveLoad.BeforeDataSave += d => d.TutorialPlayer.TutorialsDone.Add("first");
        game.Context.Events.SaveLoad.BeforeDataSave += d => d.GameTriggers.Events["met"] = true;
        game.Api.PersistentData.HardSave();

        var store = JObject.Parse(game.World.Preferences.GetText("global_save"));
        Assert.Equal(["PersistentData"], store.Properties().Select(entry => entry.Name));
        // The entry is a string that itself holds JSON, so the type names in it are changed as
        // plain text.
        var text = (string)store["PersistentData"]!;
        Assert.StartsWith("{\"$type\":", text);
        store["PersistentData"] = text.Replace("Tovlin.", "Gone.Long.Ago.");
        // An entry the save service doesn't know. It must survive the next save, so saving has to
        // change the store rather than replace it.
        store["notes"] = "kept";
        game.World.Preferences.SetText("global_save", store.ToString());

        PersistentData? loaded = null;
        game.Context.Events.SaveLoad.AfterDataLoaded += d => loaded = d;
        // Begins with fresh data, so the marks found afterwards can only come from the stored
        // text.
        game.Api.PersistentData.Initialize();
        game.Api.PersistentData.Load();
        game.World.Run(0.2);

        Assert.Equal(["first"], loaded!.TutorialPlayer.TutorialsDone);
        Assert.True(loaded.GameTriggers.IsActivate("met"));
        game.Api.PersistentData.HardSave();
        Assert.Equal("kept", (string?)JObject.Parse(game.World.Preferences.GetText("global_save"))["notes"]);
    }

    /// <summary>
    /// Two failures are made good by the third attempt, but after three the save is given up. An
    /// error with another message, such as "disk", ends it after one attempt.
    /// </summary>
    [Theory]
    [InlineData(0, "Collection was modified; x", 1, true)]
    [InlineData(2, "Collection was modified; x", 3, true)]
    [InlineData(3, "Collection was modified; x", 3, false)]
    [InlineData(1, "disk", 1, false)]
    public void A_save_is_only_tried_again_if_a_collection_has_changed_meanwhile(int failures, string message, int attempts, bool isSaved)
    {
        var count = 0;
        game.Context.Events.SaveLoad.BeforeDataSave += _ =>
        {
            // Counts every attempt, also the failing ones: with 2 failures, the calls that find 0
            // and 1 throw, and the one that finds 2 passes.
            if (count++ < failures)
                throw new InvalidOperationException(message);
        };
        game.Api.PersistentData.HardSave();
        Assert.Equal((attempts, isSaved), (count, game.World.Preferences.GetText("global_save").Length > 0));
        // A save that was given up must be logged with its source, which is the handler in this
        // class.
        if (!isSaved)
            Assert.Contains(game.Lines, l => l.Text.Contains(nameof(SaveServiceTests)));
    }

    [Fact]
    public void Loading_can_take_one_frame_for_each_feature()
    {
        var frames = new List<long>();
        // The plain assignment removes the handlers of the game, so only these two take part. The
        // second must run exactly one frame after the first.
        game.Context.Events.SaveLoad.AfterDataLoaded = _ => frames.Add(Time.Frame);
        game.Context.Events.SaveLoad.AfterDataLoaded += _ => frames.Add(Time.Frame);
        game.Api.PersistentData.InvokeAfterDataLoaded();
        game.World.Run(0.2);
        Assert.Equal([frames[0], frames[0] + 1], frames);
    }

    [Fact]
    public void A_new_life_keeps_the_settings_and_counts_the_death()
    {
        var old = game.Api.PersistentData.Data;
        // Gives the old life a work object of its own to compare with. The settings must be the
        // same object in both lives, the work must not.
        old.Work = new();
        game.Api.PersistentData.LoadSaveAfterDeath();
        game.World.Run(0.1);
        var next = game.Api.PersistentData.Data;
        Assert.Equal(1, next.Death.DeathCount);
        Assert.Same(old.Settings, next.Settings);
        Assert.NotSame(old.Work, next.Work);
    }
}
