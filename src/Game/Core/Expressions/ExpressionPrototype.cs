namespace Tovlin.Core.Expressions;

/// <summary>A formula of a table, and the condition under which it applies.</summary>
public sealed class ExpressionPrototype
{
    public string Expression = "";
    public string Clause = "";
}
