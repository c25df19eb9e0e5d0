namespace Tovlin.Ui;

/// <summary>A short text that pops up over everything.</summary>
public sealed class WarningText : Component
{
    public Label Text = null!;
}
