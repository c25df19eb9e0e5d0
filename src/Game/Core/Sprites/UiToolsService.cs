using R3;

namespace Tovlin.Core.Sprites;

/// <summary>Common effects for screens: looks of buttons, pictures that fade in, a pulse that attracts attention.</summary>
public sealed class UiToolsService : IService
{
    public const float ItemImageFadeTime = 0.2f;

    private readonly TovlinSpriteService _sprites;
    private UiToolsServiceConfig? _config;

    public UiToolsService(Context context, TovlinSpriteService sprites)
    {
        _sprites = sprites;
        context.Events.Loading.OnLoadStep.Where(step => step == 5).Subscribe(_ => LoadConfig().Forget("loading the looks of buttons"));
    }

    private static Theme Theme => World.Current.Views.Theme;

    public void ButtonDisabled(UIButton? button) => ButtonSprite(button, "Disabled");

    public void ButtonGreen(UIButton? button) => ButtonSprite(button, "Green");

    public void ButtonBlue(UIButton? button) => ButtonSprite(button, "Blue");

    public void ButtonRed(UIButton? button) => ButtonSprite(button, "Red");

    public void ButtonAmber(UIButton? button) => ButtonSprite(button, "Amber");

    public void ButtonStore(UIButton? button) => ButtonSprite(button, "Store");

    public void ButtonQuiet(UIButton? button) => ButtonSprite(button, "Quiet");

    public void ButtonDisabledNorm(UIButton? button) => ButtonSprite(button, "DisabledNorm");

    public void ButtonGreenNorm(UIButton? button) => ButtonSprite(button, "GreenNorm");

    public void ButtonBlueNorm(UIButton? button) => ButtonSprite(button, "BlueNorm");

    public void ButtonRedNorm(UIButton? button) => ButtonSprite(button, "RedNorm");

    public void ButtonAmberNorm(UIButton? button) => ButtonSprite(button, "AmberNorm");

    /// <summary>
    /// Gives the button one of the named looks, with the colour of its text. An unknown name removes its panel. Until the looks are loaded,
    /// the button stays as it is.
    /// </summary>
    public void ButtonSprite(UIButton? button, string name)
    {
        if (!button.Exists())
            return;
        if (button.UiBg?.Image is not Panel face)
            $"UiBg is null. call init on UIButton {button.Object.Name}".err();
        else if (Find(name) is { } look && button.Get<ButtonDress>() is { Style: var style } dress)
            dress.Style = style with { Panel = Theme.Panels[look.Sprite], Text = style.Text with { Color = Theme.Colors[look.Text] } };
        else if (_config is not null)
            face.Look = GetSprite(name);
    }

    /// <summary>The panel of a named look; null for an unknown name, and until the looks are loaded.</summary>
    public PanelLook? GetSprite(string name) => Find(name) is { } look ? Theme.Panels[look.Sprite] : null;

    public void ButtonText(UIButton? button, string text)
    {
        if (button.Exists() && button.Label is { } label)
            label.Text = text;
    }

    /// <summary>Hides the image until its picture is loaded, then fades it in.</summary>
    public void DoSprite(Image? image, string key, float alpha = 1) => FadeIn(image, key, alpha).Forget($"showing the picture {key}");

    /// <summary>Hides the image until its picture is loaded, then shows it at once.</summary>
    public void SetSprite(Image? image, string name, float alpha = 1) => Appear(image, name, alpha).Forget($"showing the picture {name}");

    /// <summary>Keeps the old picture until the new one is loaded.</summary>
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
