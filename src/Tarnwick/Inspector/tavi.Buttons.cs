using System.Numerics;
using Tovlin.Engine.Audio;

namespace Tarnwick.Inspector;

// Draws buttons and pictures. Pictures are buttons without a background. An icon without a picture shows its text instead.
public static partial class tavi
{
    /// <summary>The additional width of a button with a picture.</summary>
    private const int ButtonSides = 5;

    public static ChangesToken Click(this TextLabel text) => Button(new(text.label), null, Utils.GuiMaxWidthOptionFrom(text.label));

    public static ChangesToken Click(this TextLabel text, Action? onClick) => text.Click().OnChanged(onClick);

    /// <summary>Draws a button with the name of the method that it calls.</summary>
    public static ChangesToken Click(Action action) => TwGeneral.F("{0}()", action.Method.Name).TaviLabel().Click(action);

    public static ChangesToken ClickUnFocus(this TextLabel text) =>
        Button(TextAndTip(text), null, Utils.GuiMaxWidthOptionFrom(text.label)).UnfocusOnChange();

    /// <summary>Draws a button that looks like text.</summary>
    public static ChangesToken ClickLabel(this TextLabel label)
    {
        if (!label.GotToolTip)
            label.toolTip = "Click " + label.label;
        using var noBody = SetBgColorDisposable(Color.Clear);
        var style = (label.style ?? Styles.ClickableText).Current;
        var limit = label.GotWidth ? new(label.width, Expands: true) : Utils.GuiMaxWidthOptionFrom(label.label, style);
        return Button(TextAndTip(label), style, limit).UnfocusOnChange();
    }

    public static ChangesToken ClickText(this TextLabel label, int fontSize)
    {
        var (content, style) = (TextAndTip(label), Styles.ScalableBlueText(fontSize));
        return Button(content, style.Current, Utils.GuiMaxWidthOptionFrom(content, style));
    }

    public static ChangesToken ClickLink(this TextLabel label, string link) =>
        (label with { FallbackHint = () => TwGeneral.F("Go To: {0}", link) }).ClickText(12).OnChanged(() => TwEngine.OpenBrowser(link));

    public static ChangesToken Click(this Texture? img, string? toolTip, int size = defaultButtonSize) =>
        img.Click(toolTip, size + ButtonSides, size);

    public static ChangesToken Click(this Texture? img, int size = defaultButtonSize) => img.Click(null, size);

    public static ChangesToken Click(this Texture? img, string? toolTip, int width, int height) =>
        Button(ImageAndTip(img ?? Icon.Empty.GetIcon(), toolTip), null, new(width, height));

    public static ChangesToken Click(this Sprite? img, string? toolTip, int size = defaultButtonSize) =>
        img.GetTexture_orEmpty().Click(toolTip, size);

    public static Texture? GetTexture_orEmpty(this Sprite? sp) => sp?.Texture ?? Icon.Empty.GetIcon();

    /// <summary>Draws a button with a colour. The tint also applies to the following widgets.</summary>
    public static ChangesToken Click(this Color col)
    {
        using var noBody = SetBgColorDisposable(Color.Clear);
        return Icon.Empty.GUIColor(col).Click();
    }

    public static ChangesToken Click(this Icon icon) => icon.Click(icon.GetText().label);

    public static ChangesToken Click(this Icon icon, string? toolTip, int size = defaultButtonSize) =>
        icon.TryGetTexture(out var tex) ? tex.Click(toolTip, size) : icon.GetText(toolTip).Click();

    public static ChangesToken Click(this Icon icon, int size) => icon.Click(toolTip: null, size);

    public static ChangesToken Click(this Icon icon, string? toolTip, int width, int height) =>
        icon.TryGetTexture(out var tex) ? tex.Click(toolTip, width, height) : icon.GetText().ClickUnFocus();

    public static ChangesToken Click(this Icon icon, Action? onClick, string? toolTip) => icon.Click(toolTip).OnChanged(onClick);

    /// <summary>Draws a button with the method's name as its tooltip. If that name says nothing, the icon's text is used.</summary>
    public static ChangesToken Click(this Icon icon, Action onClick)
    {
        var name = onClick.Method.Name;
        return icon.Click(onClick, name.Contains("Inspect") || name.StartsWith('<') ? icon.GetText().label : name);
    }

    public static ChangesToken ClickUnFocus(this Icon icon) => icon.ClickUnFocus(toolTip: null);

    public static ChangesToken ClickUnFocus(this Icon icon, string? toolTip, int size = defaultButtonSize)
    {
        var tip = string.IsNullOrEmpty(toolTip) ? icon.GetText().label : toolTip;
        return icon.TryGetTexture(out var tex) ? tex.Click(tip, size).UnfocusOnChange() : icon.GetText(tip).ClickUnFocus();
    }

    public static TextToken Draw(this Texture? img, int width = defaultButtonSize, bool alphaBlend = true) =>
        img is null ? TEXT_TOK : img.Draw(null, width + ButtonSides, width);

    public static TextToken Draw(this Texture? img, string? toolTip, int width = defaultButtonSize) => img.Draw(toolTip, width, width);

    /// <summary>Draws a picture. This also removes all background colours that were set before.</summary>
    public static TextToken Draw(this Texture? img, string? toolTip, int width, int height)
    {
        SetBgColor(Color.Clear);
        img.Click(toolTip, width, height);
        RestoreBGColor();
        return TEXT_TOK;
    }

    public static TextToken Draw(this Icon icon, int size = defaultButtonSize) => icon.GetIcon().Draw(size);

    public static TextToken Draw(this Icon icon, string? toolTip, int size = defaultButtonSize) => icon.GetIcon().Draw(toolTip, size);

    public static TextToken Write(this Icon icon, string? toolTip, int width, int height) => icon.GetIcon().Draw(toolTip, width, height);

    public static void Nl(this Icon icon, int size = defaultButtonSize) => icon.Draw(size).Nl();

    public static void Nl(this Icon icon, string? hint, int size = defaultButtonSize) => icon.Draw(hint, size).Nl();

    public static TextToken Draw(this Sprite? sprite, int width = defaultButtonSize, bool alphaBlend = false) =>
        sprite.Draw(Color.White, width, alphaBlend);

    /// <summary>
    /// Draws a sprite whose longer side has the length of a button. A sprite that is part of a larger texture isn't tinted.
    /// </summary>
    /// <param name="width">The size of the placeholder for a missing sprite.</param>
    public static TextToken Draw(this Sprite? sprite, Color color, int width = defaultButtonSize, bool alphaBlend = false)
    {
        if (sprite is null)
            return Icon.Empty.Draw(width);
        var tint = Gui.Tint;
        if (sprite.Size == new Vector2(sprite.Texture.Width, sprite.Texture.Height))
            Gui.Tint *= color;
        InRow.Picture(sprite, sprite.Size * defaultButtonSize / Math.Max(1, Math.Max(sprite.Size.X, sprite.Size.Y)), alphaBlend);
        Gui.Tint = tint;
        return TEXT_TOK;
    }

    public static void PlayButton(this SoundClip? clip)
    {
        if (clip is not null && Icon.Play.Click(20))
            TwEngine.Play(clip);
    }

    /// <summary>Does nothing in the game. In an authoring tool, these buttons highlight an object.</summary>
    public static ChangesToken ClickHighlight(object? obj, int width = defaultButtonSize) => ChangesToken.False;

    public static ChangesToken ClickHighlight(object? obj, Texture? tex, int width = defaultButtonSize) => ChangesToken.False;

    public static ChangesToken ClickHighlight(object? obj, string? hint, int width = defaultButtonSize) => ChangesToken.False;

    internal static ChangesToken ClickImage(GuiContent content, int width, GuiStyle? style) =>
        Button(content, null, new(width + ButtonSides, width));

    private static ChangesToken Button(GuiContent content, GuiStyle? style, GuiLimit limit) =>
        FeedChanges_Internal(InRow.Button(content, style, limit), LatestInteractionEvent.Click);
}
