namespace Tovlin.App.Data;

/// <summary>A condition as tables write it: the name of its class and a value for it.</summary>
public class ConditionPrototypeBase
{
    public string Type { get; set; } = "";

    public object? Value { get; set; }
}
