namespace Tovlin.Monetization.Adverts;

[Pending("adverts")]
public sealed class AdService(Context context, MediationAdImplementation mediationAdImplementation, AnalyticService analyticService) : PendingService(context, mediationAdImplementation, analyticService)
{
    public void Update() { }
}
