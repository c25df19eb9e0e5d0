namespace Tovlin.Unopened.Shops;

/// <summary>The part of a shop's page that holds the starter packs. The page fills it.</summary>
public sealed class StarterPackSectionView : Behaviour
{
    public Label Timer = null!;
    public GridView Grid = null!;
}
