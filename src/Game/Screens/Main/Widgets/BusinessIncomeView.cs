namespace Tovlin.Screens.Main.Widgets;

/// <summary>A text with the income of a business. It rises on the main screen.</summary>
public sealed class BusinessIncomeView : Component
{
    public Label Text = null!;
}
