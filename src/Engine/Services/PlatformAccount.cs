namespace Tovlin.Engine.Services;

public enum SignInResult
{
    Success,
    Canceled,
    Error,
}

/// <summary>How a request about a saved game has ended.</summary>
public enum SavedGameStatus
{
    Success,
    TimeoutError,
    InternalError,
    AuthenticationError,
    BadInputError,
}

/// <summary>A saved game as an account keeps it. The cover is a PNG.</summary>
public sealed record SavedGame(byte[] Data, string Description, TimeSpan PlayTime, byte[]? Cover);

/// <summary>An achievement as an account keeps it.</summary>
public sealed record AccountAchievement(string Id, bool IsHidden = false, double Percent = 0, int Steps = 0);

/// <summary>The player's account with the platform: saved games and achievements.</summary>
public interface IPlatformAccount
{
    bool IsSignedIn { get; }

    Task<SignInResult> SignIn();

    /// <summary>Comes before reading or writing. Of two versions, the one that was played longer is kept.</summary>
    Task<SavedGameStatus> Open(string name);

    Task<SavedGameStatus> Commit(string name, SavedGame game);

    Task<(SavedGameStatus Status, byte[]? Data)> Read(string name);

    Task<IReadOnlyList<AccountAchievement>> LoadAchievements();

    /// <summary>Any report, also one of 0, reveals a hidden achievement.</summary>
    void ReportProgress(string id, double percent);

    void Increment(string id, int steps);

    void ShowAchievements();
}
