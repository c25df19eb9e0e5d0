namespace Tovlin.Device.Authentication;

public interface IAuthenticationService : IService
{
    bool IsAuthenticate { get; }

    string AuthenticateKey { get; }
}

/// <summary>
/// Signs the player in and out through providers. Keeps the first provider of each class that has succeeded. Unused by the game: the player
/// signs in through <see cref="IPlatformGameManager"/>.
/// </summary>
public sealed class AuthenticationService : IAuthenticationService
{
    [Persistent]
    private readonly List<IAuthentication> _authentications = [];

    public bool IsAuthenticate { get; set; }

    [field: Persistent]
    public string AuthenticateKey { get; set; } = "";

    public async Task Login<T>(T provider)
        where T : class, IAuthentication
    {
        if (Registered<T>() is { } known)
        {
            await known.Login();
            return;
        }

        await provider.Login();
        _authentications.Add(provider);
    }

    public Task Logout<T>()
        where T : class, IAuthentication => Registered<T>()?.Logout() ?? Task.CompletedTask;

    private T? Registered<T>()
        where T : class, IAuthentication => _authentications.OfType<T>().FirstOrDefault();
}

/// <summary>Needs no provider: the player is always signed in.</summary>
public sealed class MockAuthenticationService : IAuthenticationService
{
    public bool IsAuthenticate => true;

    public string AuthenticateKey => "EMPTY";
}
