namespace Tovlin.Monetization.Adverts;

[Pending("adverts")]
public sealed class MediationAdImplementation;
