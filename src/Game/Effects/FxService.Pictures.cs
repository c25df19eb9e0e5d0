using System.Numerics;
using Tovlin.Engine.Storage;

namespace Tovlin.Effects;

/// <content>Rewards whose picture the caller names.</content>
public sealed partial class FxService
{
    internal readonly FxPool<RewardFlyWithTextFx> CustomReward = new("CustomRewardFx", liesOnTop: false);

    /// <summary>Lets a picture with an amount fly to the button of the mini-games.</summary>
    public void MiniGamesRewardFx(double value, string spriteKey, Action? onComplete) =>
        CustomRewardFlyFx(spriteKey, $"+{value.ToReadableString()}", Vector3.Zero, Main.MiniGamesPosition, onComplete);

    /// <param name="look">
    /// The picture that flies, if it isn't that of the icon. It should look like the place where the reward lands.
    /// </param>
    public void CustomRewardFlyFx(
        string iconName, int countText, Vector3 from, Vector3 to, Action? cbAddResources = null, Sprite? look = null) =>
        FlyPicture(iconName, $"+{countText}", from, to, Expect(cbAddResources), look).Forget($"flying {iconName}");

    public void CustomRewardFlyFx(string iconName, string countText, Vector3 from, Vector3 to, Action? cbAddResources = null) =>
        FlyPicture(iconName, countText, from, to, Expect(cbAddResources)).Forget($"flying {iconName}");

    /// <summary>
    /// Shows a picture and its amount for a moment. Nothing flies, so <paramref name="to"/> has no effect. The game doesn't use it.
    /// </summary>
    public void CustomRewardShortFx(string iconName, int countText, Vector3 from, Vector3 to, Action? cbAddResources = null) =>
        PopUp(iconName, $"+{countText}", from, to, cbAddResources, isIconOnly: false).Forget($"showing {iconName}");

    /// <summary>Shows a picture without a text for a moment, for example where the player has tapped.</summary>
    public void CustomRewardShortIconFx(string iconName, Vector3 from, Action? cbAddResources = null)
    {
        if (iconName.IsValid())
            PopUp(iconName, "", from, Vector3.Zero, cbAddResources, isIconOnly: true).Forget($"showing {iconName}");
    }

    /// <summary>
    /// Lets a picture fly with its text. If the picture can't be loaded, only the text shows; the reward is given all the same.
    /// </summary>
    private async Task FlyPicture(string iconName, string text, Vector3 from, Vector3 to, Action? deliver, Sprite? look = null)
    {
        var picture = Stage is null ? null : await LoadSprite(iconName);
        if (SpawnWithPicture(picture, look) is not { } fx)
            deliver?.Invoke();
        else if (picture is null)
            fx.FlyOneStep(text, from, to, GiveBack(fx, picture), deliver, PlayProgressSound);
        else
            fx.Fly(text, from, to, GiveBack(fx, picture), deliver, PlayProgressSound);
    }

    /// <summary>Shows a picture for a moment. If it can't be loaded, nothing shows and the reward isn't given.</summary>
    private async Task PopUp(string iconName, string text, Vector3 from, Vector3 to, Action? reward, bool isIconOnly)
    {
        var picture = iconName.IsValid() ? await LoadSprite(iconName) : null;
        if (picture is null && iconName.IsValid())
            return;
        if (SpawnWithPicture(picture) is not { } fx)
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

    /// <summary>Takes an effect from the pool and gives it the picture. Without a stage it releases the picture and returns null.</summary>
    private RewardFlyWithTextFx? SpawnWithPicture(AssetHandle<Sprite>? picture, Sprite? look = null)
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
