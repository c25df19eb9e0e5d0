/*
 * Answers account requests from the preferences, so the tasks returned here have already
 * completed. Achievements share one JSON list under a single key, while each saved game has a key
 * of its own. Changing an achievement reads that whole list, replaces one record and writes the
 * list back.
 */
using System.Text.Json;
using Tovlin.Engine.Diagnostics;

namespace Tovlin.Engine.Services;

/// <summary>A platform account on this machine. It signs in at once and keeps its data in the preferences.</summary>
public class LocalPlatformAccount : IPlatformAccount
{
    private const string AchievementsKey = "account.achievements";
    private const string SavePrefix = "account.save.";

    public bool IsSignedIn { get; private set; }

    private static List<AccountAchievement> Achievements => Get<List<AccountAchievement>>(AchievementsKey) ?? [];

    public virtual Task<SignInResult> SignIn()
    {
        IsSignedIn = true;
        return Task.FromResult(SignInResult.Success);
    }

    /// <summary>
    /// Stores nothing; a name that isn't empty succeeds even if no game was saved under it.
    /// </summary>
    public Task<SavedGameStatus> Open(string name) =>
        Task.FromResult(name.Length > 0 ? SavedGameStatus.Success : SavedGameStatus.BadInputError);

    public Task<SavedGameStatus> Commit(string name, SavedGame game)
    {
        Set(SavePrefix + name, game);
        return Task.FromResult(SavedGameStatus.Success);
    }

    /// <summary>
    /// A name without a saved game gives Success with null data, so the status alone doesn't show
    /// that a game exists.
    /// </summary>
    public virtual Task<(SavedGameStatus Status, byte[]? Data)> Read(string name) =>
        Task.FromResult((SavedGameStatus.Success, Get<SavedGame>(SavePrefix + name)?.Data));

    public Task<IReadOnlyList<AccountAchievement>> LoadAchievements() => Task.FromResult<IReadOnlyList<AccountAchievement>>(Achievements);

    /// <summary>
    /// Stored progress never falls: with 40 stored, a report of 25 keeps 40.
    /// </summary>
    public void ReportProgress(string id, double percent) =>
        Change(id, old => old with { IsHidden = false, Percent = Math.Max(old.Percent, percent) });

    public void Increment(string id, int steps) => Change(id, old => old with { Steps = old.Steps + steps });

    /// <summary>Writes the achievements to the log, since this account has no screen of its own.</summary>
    public void ShowAchievements() => Log.Info($"The account's achievements: {string.Join(", ", Achievements)}");

    private static void Change(string id, Func<AccountAchievement, AccountAchievement> change)
    {
        var all = Achievements;
        // An unknown id starts from a new record. The changed record moves to the end of the list.
        Set(AchievementsKey, all.Where(one => one.Id != id).Append(change(all.Find(one => one.Id == id) ?? new(id))));
    }

    private static void Set<T>(string key, T value) => World.Current.Preferences.SetText(key, JsonSerializer.Serialize(value));

    private static T? Get<T>(string key)
    {
        try
        {
            // A missing key gives the text "null", which deserializes to null instead of throwing
            // as an empty text would.
            return JsonSerializer.Deserialize<T>(World.Current.Preferences.GetText(key, "null"));
        }
        catch (JsonException e)
        {
            Log.Exception(e, $"reading {key}");
            return default;
        }
    }
}
