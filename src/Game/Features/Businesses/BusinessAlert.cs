namespace Tovlin.Features.Businesses;

/// <summary>The mark on the door of the businesses: on while an income can be collected or a business can be opened.</summary>
public sealed class BusinessAlert : YesNoAlert
{
    private BusinessService Businesses => Context.Services.Business;

    protected override bool IsOn() =>
        IsUnlocked(GameTriggers.BusinessUnlocked) && (Businesses.HaveAnyToCollect() || Businesses.HaveAnyToOpen());
}
