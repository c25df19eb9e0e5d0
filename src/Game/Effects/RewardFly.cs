using System.Numerics;

namespace Tovlin.Effects;

/// <summary>One small picture that springs out of a place and flies to another one.</summary>
public sealed class RewardFly : Component
{
    public Image Image = null!;

    /// <summary>What a template hangs on the picture. It flies along by itself.</summary>
    public Placement? Child;

    /// <summary>Where it flies when nobody names a place.</summary>
    public Placement? Target { get; set; }

    public RewardFlyConfig Config
    {
        get => field ??= GetInParents<RewardFlyConfig>() ?? Object.Add<RewardFlyConfig>();
        set;
    }

    /// <summary>Starts from the middle of the parent. Another flight of this picture ends where it is, and doesn't arrive.</summary>
    /// <param name="targetPosition">World position; without one it flies to its target.</param>
    /// <param name="onComplete">It has arrived.</param>
    /// <returns>Ends with the flight, whether it has arrived or not.</returns>
    public Task FlyTo(Vector3? targetPosition, Action? onComplete)
    {
        var target = targetPosition ?? Target?.Position ?? Placement.Position;
        Placement.StopAnimations();
        var origin = Placement.Position;
        var aside = new Vector3(origin.X + Rnd(Config.Radus), origin.Y + Rnd(Config.Radus), 0);
        (Placement.LocalPosition, Placement.LocalScale) = (Vector3.Zero, Vector3.Zero);
        Object.SetActive(true);

        Placement.ScaleTo(1, Config.AppearTime).Eased(Config.Scale);
        Placement.MoveWorldTo(aside, Config.AppearTime).Eased(Config.Move);
        var start = Config.AppearTime + Config.FlyTimeOffset;
        Placement.MoveWorldX(target.X, Config.FlyTime).Eased(Config.X).After(start);
        return Placement.MoveWorldY(target.Y, Config.FlyTime).Eased(Config.Y).After(start).OnComplete(() =>
        {
            Object.SetActive(false);
            onComplete?.Invoke();
        }).Ended;
    }

    /// <summary>Never near zero, or a picture would stay where it is.</summary>
    public float Rnd(float value)
    {
        var chance = World.Tweens.Chance;
        var length = chance.Between(0.1f * value, value);
        return chance.Between(0, 1) > 0.5f ? -length : length;
    }
}
