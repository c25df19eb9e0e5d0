namespace Tovlin.Engine.Services;

public enum SignInResult
{
    Success,
    Canceled,
    Error,
}

/// <summary>The result of a request about a saved game.</summary>
public enum SavedGameStatus
{
    Success,
    TimeoutError,
    InternalError,
    AuthenticationError,
    BadInputError,
}

/// <summary>A saved game in a platform account. The cover is a PNG.</summary>
public sealed record SavedGame(byte[] Data, string Description, TimeSpan PlayTime, byte[]? Cover);

/// <summary>An achievement in a platform account.</summary>
public sealed record AccountAchievement(string Id, bool IsHidden = false, double Percent = 0, int Steps = 0);

/// <summary>The player's account on the platform, with saved games and achievements.</summary>
public interface IPlatformAccount
{
    bool IsSignedIn { get; }

    Task<SignInResult> SignIn();

    /// <summary>
    /// Opens a saved game. Required before reading or writing. If there are two versions, the one with the longer playing time is kept.
    /// </summary>
    Task<SavedGameStatus> Open(string name);

    Task<SavedGameStatus> Commit(string name, SavedGame game);

    Task<(SavedGameStatus Status, byte[]? Data)> Read(string name);

    Task<IReadOnlyList<AccountAchievement>> LoadAchievements();

    /// <summary>Reports progress on an achievement. Any report, even one of 0, reveals a hidden achievement.</summary>
    void ReportProgress(string id, double percent);

    void Increment(string id, int steps);

    void ShowAchievements();
}
