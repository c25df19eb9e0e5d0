namespace Tovlin.Device;

[Pending("the platform account")]
public sealed class AndroidStoreGamesManager : IPlatformGameManager
{
    public async Task SignIn() => Log.Info($"platform account: {await World.Current.Outside.Account.SignIn()}");
}
