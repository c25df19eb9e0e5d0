using R3;

namespace Tovlin.Core.Sprites;

/// <summary>The small touches that screens give again and again: looks of buttons, pictures that fade in, a pulse for attention.</summary>
public sealed class UiToolsService : IService
{
    private const float ItemImageFadeTime = 0.2f;

    private readonly TovlinSpriteService _sprites;
    private UiToolsServiceConfig? _config;

    public UiToolsService(Context context, TovlinSpriteService sprites)
    {
        _sprites = sprites;
        context.Events.Loading.OnLoadStep.Where(step => step == 5).Subscribe(_ => LoadConfig().Forget("loading the looks of buttons"));
    }

    public void ButtonDisabled(UIButton? button) => ButtonSprite(button, "Disabled");

    public void ButtonGreen(UIButton? button) => ButtonSprite(button, "Green");

    public void ButtonBlue(UIButton? button) => ButtonSprite(button, "Blue");

    public void ButtonRed(UIButton? button) => ButtonSprite(button, "Red");

    public void ButtonAmber(UIButton? button) => ButtonSprite(button, "Amber");

    public void ButtonDisabledNorm(UIButton? button) => ButtonSprite(button, "DisabledNorm");

    public void ButtonGreenNorm(UIButton? button) => ButtonSprite(button, "GreenNorm");

    public void ButtonBlueNorm(UIButton? button) => ButtonSprite(button, "BlueNorm");

    public void ButtonRedNorm(UIButton? button) => ButtonSprite(button, "RedNorm");

    public void ButtonAmberNorm(UIButton? button) => ButtonSprite(button, "AmberNorm");

    /// <summary>Gives the button one of the named looks, words included. It stays as it is until the looks are loaded.</summary>
    public void ButtonSprite(UIButton? button, string name)
    {
        if (!button.Exists() || Find(name) is not { } look)
            return;
        var theme = World.Current.Views.Theme;
        if (button.Get<ButtonDress>() is { } dress)
            dress.Style =
                dress.Style with { Panel = theme.Panels[look.Sprite], Text = dress.Style.Text with { Color = theme.Colors[look.Text] } };
        else if (button.UiBg is { } face)
            face.Look = theme.Panels[look.Sprite];
        else
            $"UiBg is null. call init on UIButton {button.Object.Name}".err();
    }

    public void ButtonText(UIButton? button, string text)
    {
        if (button.Exists() && button.UiText is { } label)
            label.Text = text;
    }

    /// <summary>Fades the picture in when it has come.</summary>
    public void DoSprite(Image? image, string key, float alpha = 1) => FadeIn(image, key, alpha).Forget($"showing the picture {key}");

    /// <summary>Shows the picture at once when it has come, and nothing until then.</summary>
    public void SetSprite(Image? image, string name, float alpha = 1) => Appear(image, name, alpha).Forget($"showing the picture {name}");

    /// <summary>Leaves the old picture in its place until the new one has come.</summary>
    public void SetSpriteImmediate(Image? image, string name, float alpha = 1) =>
        Replace(image, name, alpha).Forget($"showing the picture {name}");

    public void HiglightRequirement(Component? view)
    {
        if (view.Exists() && !view.Placement.IsAnimating())
            view.Placement.ScaleTo(1.1f, 0.3f).ThereAndBack(2);
    }

    public void ReleaseSprite(Image? image) => _sprites.Release(image);

    private UiToolsSprite? Find(string name) => _config?.Sprites.Find(s => s.Name == name);

    private async Task LoadConfig() => _config = await World.Current.Assets.Load<UiToolsServiceConfig>("UiToolsServiceConfig").Task;

    private async Task FadeIn(Image? image, string key, float alpha)
    {
        if (!image.Exists())
            return;
        image.StopAnimations();
        image.Alpha = 0;
        await _sprites.SetSprite(image, key);
        if (image.Exists())
            image.FadeTo(alpha, ItemImageFadeTime);
    }

    private async Task Appear(Image? image, string name, float alpha)
    {
        if (!image.Exists())
            return;
        image.Alpha = 0;
        await _sprites.SetSprite(image, name);
        if (image.Exists())
            image.Alpha = alpha;
    }

    private async Task Replace(Image? image, string name, float alpha)
    {
        if (!image.Exists())
            return;
        image.StopAnimations();
        await _sprites.AssignAddressableSprite(name, image);
        if (image.Exists())
            image.Alpha = alpha;
    }
}
