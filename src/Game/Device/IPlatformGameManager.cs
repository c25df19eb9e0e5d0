/*
 * Describes the contract between the game and the player's account. Requests return nothing;
 * SignInCompleted and LoadCompleted carry the answers, possibly before the call returns, depending
 * on the implementation.
 */
using R3;

namespace Tovlin.Device;

public enum StoreSignInStatus
{
    InProgress = 0,
    Success = 1,
    Canceled = 2,
    Error = 3,
}

public enum StoreLoadResult
{
    Success = 0,
    Canceled = 1,
    Error = 2,
}

public sealed class StoreSaveData
{
    public byte[] Data = [];
    public string Description = "";
    public TimeSpan TotalPlayTime;
    public DateTime CurrentTime;
    public PixelTexture? Screenshot;
}

/// <summary>
/// Data is null after an error, and can be null with Success too when the implementation keeps no
/// saves.
/// </summary>
public sealed record StoreLoadData(byte[]? Data, StoreLoadResult Result);

/// <summary>The player's account on the platform. The game works without it, too.</summary>
public interface IPlatformGameManager : IService
{
    StoreSignInStatus SignInStatus { get; }

    Subject<StoreSignInStatus> SignInCompleted { get; }

    Subject<StoreLoadData> LoadCompleted { get; }

    void SignIn();

    void Save(StoreSaveData data);

    void Load();

    void ReportCompletedAchievement(string id);

    void IncrementAchievementProgress(string id, int steps);

    void RevealAchievement(string id);

    void ShowAchievementUI();
}
