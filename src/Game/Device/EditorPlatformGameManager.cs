/*
 * Stands in for the account by answering synchronously: both events are published before SignIn or
 * Load returns, so listeners must already be subscribed. The status starts as Canceled and changes
 * only through SignIn.
 */
using R3;

namespace Tovlin.Device;

/// <summary>For runs without any account: signs in at once and keeps nothing.</summary>
public sealed class EditorPlatformGameManager : IPlatformGameManager
{
    public StoreSignInStatus SignInStatus { get; private set; } = StoreSignInStatus.Canceled;

    public Subject<StoreSignInStatus> SignInCompleted { get; } = new();

    public Subject<StoreLoadData> LoadCompleted { get; } = new();

    public void SignIn()
    {
        SignInStatus = StoreSignInStatus.Success;
        SignInCompleted.OnNext(SignInStatus);
        Log.Info("Mock up sign in complete");
    }

    /// <summary>
    /// Reports Success with null data, so a listener has to check Data as well as Result before it
    /// uses the bytes.
    /// </summary>
    public void Load() => LoadCompleted.OnNext(new(null, StoreLoadResult.Success));

    public void Save(StoreSaveData data) { }

    public void ReportCompletedAchievement(string id) { }

    public void IncrementAchievementProgress(string id, int steps) { }

    public void RevealAchievement(string id) { }

    public void ShowAchievementUI() { }

    public void ShowLoadUI() { }

    public void Inspect() { }
}
