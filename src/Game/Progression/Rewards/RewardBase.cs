using System.Globalization;
using System.Numerics;

namespace Tovlin.Progression.Rewards;

/// <summary>What nearly all rewards share. A class reads its value in <see cref="Read"/> and says there how it is shown.</summary>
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

    /// <summary>May throw when the value can't be read; then there is no such reward.</summary>
    protected virtual void Read(object? data)
    {
    }

    /// <summary>A whole number, halves to the even neighbour.</summary>
    protected static int Whole(object? data) => Convert.ToInt32(data, CultureInfo.InvariantCulture);

    /// <summary>The value as the table writes it.</summary>
    protected static string Written(object? data) => Convert.ToString(data, CultureInfo.InvariantCulture) ?? "";

    protected void PlayCashWin()
    {
        Api.Audio.Play("CashWin", 0.6f);
        Services.Haptic.Play(HapticType.Medium);
    }

    protected void FlyToCards(string icon) => FlyTo(Context.DynamicData.MainScreen.View?.CollectionButton, icon);

    /// <summary>To the door behind which it is found from now on.</summary>
    protected void FlyTo(UIButton? door, string icon)
    {
        if (door is not null)
            Services.FxService.CustomRewardFlyFx(icon, "1", Vector3.Zero, door.Placement.Position);
    }
}
