/*
 * Runs the player's platform account in the background and turns its answers into events. SignIn,
 * Save and Load each start an async method and return at once, so a caller learns the outcome of a
 * sign-in or a load from SignInCompleted or LoadCompleted, and must subscribe before calling
 * because a Subject doesn't replay. Saving and loading share one saved game, which has to be
 * opened first. Saving also depends on the SignInStatus that signing in leaves behind, while the
 * achievement methods go straight to the account.
 */
using R3;
using Tovlin.Engine.Services;

namespace Tovlin.Device;

/// <summary>Signs in, saves and reports achievements through the player's account on the platform.</summary>
public sealed class AndroidStoreGamesManager : IPlatformGameManager
{
    private const string Filename = "save";

    public StoreSignInStatus SignInStatus { get; private set; } = StoreSignInStatus.InProgress;

    public Subject<StoreSignInStatus> SignInCompleted { get; } = new();

    public Subject<StoreLoadData> LoadCompleted { get; } = new();

    private static IPlatformAccount Account => World.Current.Outside.Account;

    public void SignIn() => Authenticate().Forget("signing in to the platform");

    public void Save(StoreSaveData data) => Write(data).Forget("saving to the platform's account");

    public void Load() => Read().Forget("loading from the platform's account");

    public void ReportCompletedAchievement(string id) => Account.ReportProgress(id, 100);

    public void IncrementAchievementProgress(string id, int steps) => Account.Increment(id, steps);

    public void RevealAchievement(string id) => Reveal(id).Forget("revealing an achievement");

    public void ShowAchievementUI() => Account.ShowAchievements();

    private static async Task Reveal(string id)
    {
        // Progress 0 is reported only for an achievement that the account lists as hidden; an
        // unknown or already visible id changes nothing.
        if ((await Account.LoadAchievements()).Any(achievement => achievement.Id == id && achievement.IsHidden))
            Account.ReportProgress(id, 0);
    }

    private async Task Authenticate()
    {
        SignInStatus = StoreSignInStatus.InProgress;
        // A result outside the three named ones keeps the status read after the await, normally
        // the InProgress set above. The property is assigned before the event goes out, so
        // listeners that read it see the same value they receive.
        SignInStatus = await Account.SignIn() switch
        {
            SignInResult.Success => StoreSignInStatus.Success,
            SignInResult.Error => StoreSignInStatus.Error,
            SignInResult.Canceled => StoreSignInStatus.Canceled,
            _ => SignInStatus,
        };
        SignInCompleted.OnNext(SignInStatus);
    }

    private async Task Write(StoreSaveData data)
    {
        if (await Account.Open(Filename) != SavedGameStatus.Success)
            return;
        // Commit is reached only with an opened save and a status of Success, so a save requested
        // while signing in is still InProgress is dropped with an error in the log.
        if (SignInStatus != StoreSignInStatus.Success)
        {
            Logger.LogError("Trying to save game, but user is not signed in, aborting");
            return;
        }

        var status = await Account.Commit(Filename, new(data.Data, data.Description, data.TotalPlayTime, data.Screenshot?.ToPng()));
        if (status != SavedGameStatus.Success)
            Logger.LogError($"Trying to save game failed with: {status}");
    }

    private async Task Read()
    {
        var opened = await Account.Open(Filename);
        if (opened != SavedGameStatus.Success)
        {
            FailToLoad($"Trying to open saved game failed with: {opened}");
            return;
        }

        var (status, data) = await Account.Read(Filename);
        // Success passes the bytes on; any other status goes through FailToLoad, so a listener
        // gets one event whether opening or reading failed.
        if (status == SavedGameStatus.Success)
            LoadCompleted.OnNext(new(data, StoreLoadResult.Success));
        else
            FailToLoad($"Trying to load game failed with: {status}");
    }

    private void FailToLoad(string reason)
    {
        Logger.LogError(reason);
        LoadCompleted.OnNext(new(null, StoreLoadResult.Error));
    }
}
