using System.Numerics;

namespace Tovlin.Unopened.Screens;

/// <summary>Moves the picture of its object sideways without end, at the speed of the game's time.</summary>
public sealed class RollerScript : Behaviour
{
    private const float Step = 0.01f;
    private const float FastPace = 10;

    private TimeManagementContainer.Dynamic? _dynamic;

    public float Speed { get; set; } = 2;

    /// <summary>The material that each picture copies, so that other pictures don't move along.</summary>
    public Material Material { get; set; } = new(new Effect("Roller", EffectKind.Scroll));

    public Image? Raw { get; private set; }

    public float GetTimeModifier() => _dynamic?.CurrentState switch
    {
        TimeState.Pause => 0,
        TimeState.SpeedUp => FastPace,
        _ => 1,
    };

    protected override void OnWake()
    {
        (Raw, _dynamic) = (Get<Image>(), ApplicationRoot.Context?.DynamicData.TimeManagement);
        Raw?.Material = new(Material);
    }

    protected override void OnFrame()
    {
        if (Raw?.Material is not { } own)
            return;
        own.SetOffset(Material.MainTexture, own.OffsetOf(Material.MainTexture) + new Vector2(Speed * Step * GetTimeModifier(), 0));
    }
}
