namespace Tovlin.Screens.Main;

/// <summary>What he owes, who comes for it and when, and whether he will have it.</summary>
public sealed class BillCard : Component
{
    public Image Face = null!;
    public Label Bill = null!;
    public Label Outlook = null!;
}
