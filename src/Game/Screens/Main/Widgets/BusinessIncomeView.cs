namespace Tovlin.Screens.Main.Widgets;

/// <summary>A sum that a business has brought by itself, on its way up.</summary>
public sealed class BusinessIncomeView : Component
{
    public Label Text = null!;
}
