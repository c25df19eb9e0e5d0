/*
 * Makes sure that pictures and sounds exist for names that stand in code instead of in a table.
 * The picture keys are written out here by hand, so a key that changes in the game must be changed
 * here as well. Most sound names are read from the path classes by reflection, and the sound list
 * and the music settings are checked after them.
 */
namespace Tovlin.Game.Tests.Assets;

/// <summary>Checks pictures and sounds that the code asks for by fixed names.</summary>
public sealed partial class DataCheck
{
    private void CheckFixedNames()
    {
        new Place(this, "homes", "fixed keys").Pictures(
            new[] { "house_stat_modifier_0", "house_stat_modifier_6", "house_stat_modifier_ftue" }.Select(key => key + ".main_screen"));
        new Place(this, "clothes", "fixed keys").Pictures(
            "clothes_stat_modifier_0", "clothes_stat_modifier_11", "clothes_stat_modifier_ftue1", "clothes_stat_modifier_ftue3");
        new Place(this, "rewards", "icons").Pictures(
            "Money01", "Money02", "Star", "Chip02", "Joy", "Health", "X2Salary", "AutoTap", "WalletIcon", "elixir",
            "ManagerIcon", "MiniGame",
            "TimeControl", "Shovel", "Relations", "Card", "norads", "NoAdsIcon", "NoAds", "FreeStoryIcon", "Strength", "DailyQuest");
        new Place(this, "emoji", "bubbles").Pictures(
            "Emoji_cry", "Emoji_not_smiling", "Emoji_smile", "Emoji_smile_up", "Emoji_smile_down",
            "Emoji_sparkling_heart_up", "emoji_kiss", "emoji_heart", "emoji_wine");
        // A constant added to a public nested class of either type is checked without a change
        // here. Its fields must be static strings, because they are read without an instance and
        // cast.
        var groups = typeof(TVAudioPaths).GetNestedTypes().Concat(typeof(AudioPaths).GetNestedTypes());
        new Place(this, "sounds", "fixed names").Sounds(
            groups.SelectMany(group => group.GetFields()).Select(field => (string)field.GetValue(null)!)
                .Concat(["Fight", "FightPunsch", "FightPunch", "FinalPunch", "GameFail", "UiShow"]));
        foreach (var sound in _sounds.Sounds)
        {
            // The comparison minds case: for the key "Fight", a clip "Fight_1" passes and
            // "fight_1" doesn't.
            new Place(this, SoundAssetReferences.FILE_NAME, sound.Key)
                .Expect(
                    sound.Clips.All(clip => clip.StartsWith(sound.Key, StringComparison.Ordinal)),
                    "the names of its clips must begin with its key");
        }

        var music = _data.Music.Config!;
        new Place(this, "MusicConfig", "pieces").Sounds(music.MainWindow.Concat(music.MoneyGun).Select(piece => piece.Path));
    }
}
