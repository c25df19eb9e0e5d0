namespace Tovlin.Features.Businesses;

[Pending("businesses")]
public sealed class BusinessEntity;
