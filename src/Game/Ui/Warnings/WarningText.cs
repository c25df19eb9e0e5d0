using System.Numerics;

namespace Tovlin.Ui.Warnings;

/// <summary>A short text that lies over everything and vanishes by itself.</summary>
public sealed class WarningText : Component
{
    private const float PopTime = 0.21f;

    public Label Text = null!;

    private Sequence? _motion;

    /// <param name="text">In the player's language.</param>
    /// <param name="interval">Seconds at full size.</param>
    public void Show(string text, float interval)
    {
        _motion?.Kill();
        Text.Text = text;
        Placement.LocalScale = Vector3.Zero;
        Object.SetActive(true);
        _motion = new Sequence()
            .Append(Placement.ScaleTo(1, PopTime, Ease.OutBack))
            .Wait(interval)
            .Append(Placement.ScaleTo(0, PopTime, Ease.InBack));
    }
}
