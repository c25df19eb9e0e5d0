namespace Tovlin.Simulation.Conditions;

/// <summary>A yes-or-no question about the game. Tables name it by its class and give it a value.</summary>
public interface ICondition
{
    /// <summary>Sets the condition up, once. An invalid value is an error.</summary>
    void Init(Context context, object? value);

    bool CheckCondition();
}

public sealed class ConditionFabric : FactoryGeneric<ICondition>;
