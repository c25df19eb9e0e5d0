/*
 * Carries an ID for IId, empty until it is set.
 */
namespace Tovlin.Monetization.Adverts;

[Pending("rows of adverts")]
public sealed class AdCascadePrototype : IId
{
    public string ID { get; set; } = "";
}
