namespace Tovlin.Unopened.Shops;

/// <summary>The section of a shop with the starter packs. The shop fills it.</summary>
public sealed class StarterPackSectionView : Behaviour
{
    public Label Timer = null!;
    public GridView Grid = null!;
}
