namespace Tovlin.Engine.Services;

public enum SignInResult
{
    Success,
    Canceled,
    Error,
}

/// <summary>The player's account with the platform's game services.</summary>
public interface IPlatformAccount
{
    bool IsSignedIn { get; }

    Task<SignInResult> SignIn();
}

/// <summary>A desktop has none: signed out, and staying so.</summary>
public sealed class NoPlatformAccount : IPlatformAccount
{
    public bool IsSignedIn => false;

    public Task<SignInResult> SignIn() => Task.FromResult(SignInResult.Canceled);
}
