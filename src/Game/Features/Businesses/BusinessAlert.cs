namespace Tovlin.Features.Businesses;

[Pending("businesses")]
public sealed class BusinessAlert : YesNoAlert
{
    protected override bool IsOn() => false;
}
