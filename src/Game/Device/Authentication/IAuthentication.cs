namespace Tovlin.Device.Authentication;

/// <summary>One way to sign in.</summary>
public interface IAuthentication
{
    Task Login();

    string GetToken();

    Task Logout();
}

/// <summary>Signs in with a key that the publisher has handed out.</summary>
public sealed class OrvanelAuthentication(string authKey) : IAuthentication
{
    public Task Login() => Task.CompletedTask;

    public string GetToken() => authKey;

    public Task Logout() => Task.CompletedTask;
}

/// <summary>Signs in with the account of the device, which needs no token.</summary>
public sealed class GoogleAuthentication : IAuthentication
{
    public Task Login() => Task.CompletedTask;

    public string GetToken() => "";

    public Task Logout() => Task.CompletedTask;
}
