/*
 * Defines a record that has an ID and no other data.
 */
namespace Tovlin.DigEvents;

public sealed class DigEventPrototype : IId
{
    public string ID { get; set; } = "";
}
