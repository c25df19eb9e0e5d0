namespace Tovlin.Relations;

[Pending("relations")]
public sealed class Relation
{
    /// <summary>How close the person is.</summary>
    public int TagLevel;

    public int Joy;
    public float Affinity;
    public int Energy;
}
