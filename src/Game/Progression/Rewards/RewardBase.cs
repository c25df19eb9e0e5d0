using System.Globalization;
using System.Numerics;

namespace Tovlin.Progression.Rewards;

/// <summary>
/// The base of nearly all rewards. Each class reads its value in <see cref="Read"/>, and sets <see cref="Info"/> there at the latest.
/// </summary>
public abstract class RewardBase : IReward
{
    public IRewardInfo? Info { get; protected set; }

    protected Context Context { get; private set; } = null!;

    protected GameApi Api { get; private set; } = null!;

    protected Services Services => Api.Services;

    public void Initialize(Context context, GameApi api, object? data)
    {
        Context = context;
        Api = api;
        Read(data);
    }

    public abstract void Apply();

    /// <summary>Reads the value from the table. If it throws, the reward isn't created.</summary>
    protected virtual void Read(object? data)
    {
    }

    /// <summary>The value as a whole number. Halves are rounded to the nearest even number.</summary>
    protected static int Whole(object? data) => Convert.ToInt32(data, CultureInfo.InvariantCulture);

    /// <summary>The value as text.</summary>
    protected static string Written(object? data) => Convert.ToString(data, CultureInfo.InvariantCulture) ?? "";

    protected void PlayCashWin()
    {
        Api.Audio.Play("CashWin", 0.6f);
        Services.Haptic.Play(HapticType.Medium);
    }

    protected void FlyToCards(string icon) => FlyTo(Context.DynamicData.MainScreen.View?.CollectionButton, icon);

    /// <summary>Shows a picture flying to the button behind which the player finds the reward.</summary>
    protected void FlyTo(UIButton? door, string icon)
    {
        if (door is not null)
            Services.FxService.CustomRewardFlyFx(icon, "1", Vector3.Zero, door.Placement.Position);
    }
}
