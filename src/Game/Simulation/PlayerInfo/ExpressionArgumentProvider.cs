namespace Tovlin.Simulation.PlayerInfo;

/// <summary>The values that the formulas of health and joy can use.</summary>
internal sealed class ExpressionArgumentProvider(Context context)
{
    private readonly DynamicData _dynamicData = context.DynamicData;

    public Dictionary<string, object> GetExpressionArguments() => new()
    {
        ["age"] = _dynamicData.PlayerInfo.Age,
        ["joy"] = _dynamicData.Joy.Value.Value,
        ["health"] = _dynamicData.Health.Value.Value,
    };
}
