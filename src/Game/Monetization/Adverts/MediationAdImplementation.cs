namespace Tovlin.Monetization.Adverts;

[Pending("adverts")]
public sealed class MediationAdImplementation
{
    public Task Init(Action attribution, Action preload) { attribution(); preload(); return Task.CompletedTask; }

    public void PreloadAds() { }
}
