namespace Tovlin.Features.Businesses;

[Pending("businesses")]
public sealed class BusinessEntity
{
    public string Id = "";
    public bool HaveManager;
}
