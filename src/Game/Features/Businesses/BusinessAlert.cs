namespace Tovlin.Features.Businesses;

/// <summary>There is money to collect, or a business to open.</summary>
public sealed class BusinessAlert : YesNoAlert
{
    private BusinessService Businesses => Context.Services.Business;

    protected override bool IsOn() =>
        IsUnlocked(GameTriggers.BusinessUnlocked) && (Businesses.HaveAnyToCollect() || Businesses.HaveAnyToOpen());
}
