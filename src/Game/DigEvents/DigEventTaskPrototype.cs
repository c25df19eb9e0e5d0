/*
 * Carries an ID, as IId asks, and no other data.
 */
namespace Tovlin.DigEvents;

[Pending("the digging event")]
public sealed class DigEventTaskPrototype : IId
{
    public string ID { get; set; } = "";
}
