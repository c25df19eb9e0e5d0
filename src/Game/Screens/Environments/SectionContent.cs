namespace Tovlin.Screens.Environments;

/// <summary>A section of a list of things, with pools of the figures that show them.</summary>
public sealed class SectionContent
{
    public int InsertIndex;
    public int Level;
    public string Key = "";
    public string Title = "";
    public bool IsPremium;
    public bool IsJobRequirement;
    public bool IsActivated;
    public ComponentPool<DaskAnimationController>? DaskAnimationPool;
    public ComponentPool<RelationAnimationController>? RelationAnimationPool;
    public List<EnvironmentDynamic> Data = [];
}
