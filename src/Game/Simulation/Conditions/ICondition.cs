namespace Tovlin.Simulation.Conditions;

/// <summary>A yes or no about the game, as tables ask for it: by the name of the class and a value.</summary>
public interface ICondition
{
    /// <summary>Called once. A value that makes no sense is an error.</summary>
    void Init(Context context, object? value);

    bool CheckCondition();
}

public sealed class ConditionFabric : FactoryGeneric<ICondition>;
