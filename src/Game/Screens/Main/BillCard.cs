namespace Tovlin.Screens.Main;

/// <summary>What he owes, and whether he will have it.</summary>
public sealed class BillCard : Component
{
    public Label Bill = null!;
    public Label Outlook = null!;
}
