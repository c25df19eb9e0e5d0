namespace Tovlin.App.Data;

/// <summary>A condition as tables write it: the name of its class and a value for it.</summary>
public interface IConditionPrototype
{
    string Type { get; set; }

    object? Value { get; set; }
}

/// <inheritdoc cref="IConditionPrototype"/>
public class ConditionPrototypeBase : IConditionPrototype
{
    public string Type { get; set; } = "";

    public object? Value { get; set; }
}
