using System.Numerics;
using Tovlin.Engine.Storage;

namespace Tovlin.Effects;

/// <content>Rewards whose picture the caller names.</content>
public sealed partial class FxService
{
    internal readonly FxPool<RewardFlyWithTextFx> CustomReward = new("CustomRewardFx", liesOnTop: false);

    /// <summary>To the button of the small games.</summary>
    public void MiniGamesRewardFx(double value, string spriteKey, Action? onComplete) =>
        CustomRewardFlyFx(spriteKey, $"+{value.ToReadableString()}", Vector3.Zero, Main.MiniGamesPosition, onComplete);

    /// <param name="look">What it looks like where it lands, when that isn't its own picture.</param>
    public void CustomRewardFlyFx(
        string iconName, int countText, Vector3 from, Vector3 to, Action? cbAddResources = null, Sprite? look = null) =>
        FlyPicture(iconName, $"+{countText}", from, to, Expect(cbAddResources), look).Forget($"flying {iconName}");

    public void CustomRewardFlyFx(string iconName, string countText, Vector3 from, Vector3 to, Action? cbAddResources = null) =>
        FlyPicture(iconName, countText, from, to, Expect(cbAddResources)).Forget($"flying {iconName}");

    /// <summary>
    /// The picture and how many there are of it pop up and vanish where they are; they go to nowhere. Nothing in play shows it.
    /// </summary>
    public void CustomRewardShortFx(string iconName, int countText, Vector3 from, Vector3 to, Action? cbAddResources = null) =>
        PopUp(iconName, $"+{countText}", from, to, cbAddResources, isIconOnly: false).Forget($"showing {iconName}");

    /// <summary>The picture pops up alone where something was tapped, and vanishes.</summary>
    public void CustomRewardShortIconFx(string iconName, Vector3 from, Action? cbAddResources = null)
    {
        if (iconName.IsValid())
            PopUp(iconName, "", from, Vector3.Zero, cbAddResources, isIconOnly: true).Forget($"showing {iconName}");
    }

    /// <summary>Without its picture only the words rise; the reward comes all the same.</summary>
    private async Task FlyPicture(string iconName, string text, Vector3 from, Vector3 to, Action? deliver, Sprite? look = null)
    {
        var picture = Stage is null ? null : await LoadSprite(iconName);
        if (Take(picture, look) is not { } fx)
            deliver?.Invoke();
        else if (picture is null)
            fx.FlyOneStep(text, from, to, GiveBack(fx, picture), deliver, PlayProgressSound);
        else
            fx.Fly(text, from, to, GiveBack(fx, picture), deliver, PlayProgressSound);
    }

    /// <summary>When its picture is missing, nothing happens at all.</summary>
    private async Task PopUp(string iconName, string text, Vector3 from, Vector3 to, Action? reward, bool isIconOnly)
    {
        var picture = iconName.IsValid() ? await LoadSprite(iconName) : null;
        if (picture is null && iconName.IsValid())
            return;
        if (Take(picture) is not { } fx)
        {
            reward?.Invoke();
            return;
        }

        if (isIconOnly)
            fx.Object.MoveLast();
        var state = isIconOnly ? PrepareCustomRewardIconOnlyState(fx) : null;
        Action restore = () => RestoreCustomRewardObjects(state);
        fx.FlyOneStep(text, from, to, restore + GiveBack(fx, picture), Expect(reward), PlayProgressSound);
    }

    /// <summary>None, and the picture is given back, when there is no stage for it.</summary>
    private RewardFlyWithTextFx? Take(AssetHandle<Sprite>? picture, Sprite? look = null)
    {
        if (Stage is not { } stage)
        {
            picture?.Release();
            return null;
        }

        var fx = CustomReward.Spawn(stage);
        fx.Show(look ?? picture?.Result);
        return fx;
    }

    private Action GiveBack(RewardFlyWithTextFx fx, AssetHandle<Sprite>? picture) => () =>
    {
        picture?.Release();
        CustomReward.Release(fx);
    };

    private static async Task<AssetHandle<Sprite>?> LoadSprite(string iconName)
    {
        var load = World.Current.Assets.Load<Sprite>(PictureKeys.AddressOf(iconName));
        try
        {
            await load.Task;
            return load;
        }
        catch (Exception e)
        {
            Log.Exception(e, $"loading {iconName} for an effect");
            return null;
        }
    }
}
