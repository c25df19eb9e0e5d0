/*
 * Draws the inspector pages for the shader effects and their owner. The main page goes through the
 * five effects, each of which draws a short row with InspectInList and its own controls with
 * Inspect; a row opens its page through the ref parameter edited. Changes go through the
 * properties where a setter has to inform the shaders. The range of the random numbers and the
 * noise texture have no such setter, so their pages track changes and publish at the end.
 */
namespace Tarnwick.Graphics.Globals;

public sealed partial class Singleton_SpecialEffectShaders
{
    private readonly tavi.EnterExitContext _enterExitContext = new();

    public override void Inspect()
    {
        using var context = _enterExitContext.StartContext();
        // The cast gives the collection expression its element type, since the five managers have
        // only interfaces in common.
        foreach (var manager in (ITAVI_ListInspect[])[RandomSeed, EffectsTime, GyroscopeParallax, MousePosition, NoiseTexture])
            manager.Enter_Inspect_AsList().Nl();
    }
}

public sealed partial class EffectsTimeManager : ITAVI, ITAVI_ListInspect
{
    /// <summary>
    /// EffectTime returns a ref, so the slider writes straight to the time shared by the world, and
    /// a later ManagedLateUpdate publishes it.
    /// </summary>
    public void Inspect()
    {
        "Time Value:".TaviLabel(90).Write_ForCopy(EFFECT_TIME).Nl();
        "Current:".TaviLabel(90).Edit(ref EffectTime, 0, RESET_VALUE).Nl();
    }

    public void InspectInList(ref int edited, int index)
    {
        TwGeneral.F("EffectsTimeManager:  {0}", Math.Round(EffectTime, 2)).TaviLabel().Write();
        tavi.ClickEnter(ref edited, index);
    }
}

public sealed partial class EffectsRandomSessionSeedManager : ITAVI, ITAVI_ListInspect
{
    public void Inspect()
    {
        // Min and Max are plain properties, so changes on this page are collected and answered
        // with new numbers at the end. The token is read there, after the controls have been
        // drawn.
        var changed = tavi.ChangeTrackStart();
        EditEnabled();
        RANDOM_SESSION_VALUES.name.TaviLabel().Write_ForCopy().Nl();
        if (Enabled)
        {
            "Min".TaviLabel(40).Number(Min, value => Min = value).Nl();
            "Max".TaviLabel(40).Number(Max, value => Max = value).Nl();
            "x and y lie between Min and Max".TaviLabel().WriteHint();
            "z is -1 or 0".TaviLabel().WriteHint();
            "w lies between 0 and 1".TaviLabel().WriteHint();
        }

        // Regenerate does nothing while disabled, so switching off leaves the last numbers in the
        // shaders.
        if (changed)
            Regenerate();
    }

    public void InspectInList(ref int edited, int index)
    {
        EditEnabled().OnChanged(Regenerate);
        // The single | evaluates both sides, so the icon is drawn even when the label was clicked.
        if (GetReadOnlyName().TaviLabel().ClickLabel() | Icon.Enter.Click())
            edited = index;
        Icon.Refresh.Click().OnChanged(Regenerate);
    }

    /// <summary>
    /// A property can't be passed by ref, so Through lends the toggle a variable and hands the
    /// result to the setter.
    /// </summary>
    private ChangesToken EditEnabled() => tavi.Through(Enabled, isOn => Enabled = isOn, (ref isOn) => tavi.ToggleIcon(ref isOn));
}

public sealed partial class GyroscopeParallaxManager : ITAVI, ITAVI_ListInspect
{
    public void Inspect()
    {
        "Enabled".TaviLabel().Switch(Enabled, isOn => Enabled = isOn).Nl();
        if (World.Current.Device.IsEditor)
        {
            // The interpolated string turns a missing rotation into empty text.
            TwGeneral.F("Previous: {0}", $"{_previousRotation}").TaviLabel().Nl();
            "Emulate in Editor".TaviLabel().ToggleIcon(ref _emulateTiltsInEditor).Nl();
        }

        TwGeneral.F("Offset: {0}", AccumulatedOffset.ToString()).TaviLabel().Nl();
        "Sensitivity".TaviLabel(90).Number(Sensitivity, value => Sensitivity = value).Nl();
        "Fade Speed".TaviLabel(90).Number(CentralizeSpeed, value => CentralizeSpeed = value).Nl();
        USE_PARALLAX.Nested_Inspect();
        if (USE_PARALLAX.Enabled)
            PARALLAX_OFFSET.name.TaviLabel().Write_ForCopy().Nl();
    }

    public void InspectInList(ref int edited, int index)
    {
        "Gyroscope".TaviLabel().Switch(Enabled, isOn => Enabled = isOn);
        tavi.ClickEnter(ref edited, index);
    }
}

public sealed partial class EffectsMousePositionManager : ITAVI, ITAVI_ListInspect
{
    public void Inspect()
    {
        "Mouse Position to shader".TaviLabel().Switch(Enabled, isOn => Enabled = isOn).Nl();
        if (!Enabled)
            return;
        "Define:".TaviLabel(60).Write_ForCopy(UseMousePosition.ToString()).Nl();
        "float4".TaviLabel(60).Write_ForCopy(_mousePosition.name).Nl();
        (_mousePosition.name + ".z - mouseDownStrength").TaviLabel().Nl();
        (_mousePosition.name + ".w - width / height").TaviLabel().Nl();
        "float4".TaviLabel(60).Write_ForCopy(_mouseDynamics.name).Nl();
        (_mouseDynamics.name + ".x - one directional strength").TaviLabel().Nl();
    }

    public void InspectInList(ref int edited, int index)
    {
        "Mouse Position".TaviLabel().Switch(Enabled, isOn => Enabled = isOn);
        tavi.ClickEnter(ref edited, index);
    }
}

public sealed partial class NoiseTextureManager : ITAVI, ITAVI_ListInspect
{
    public void Inspect()
    {
        var changed = tavi.ChangeTrackStart();
        tavi.FullWindow.DocumentationClickOpen(
            "This component will set noise texture as a global parameter. Using texture is faster then generating noise in shader.",
            "About Noise Texture Manager").Nl();
        var label = "Noise Tex".TaviLabel(120);
        // The texture's setter doesn't publish; the update at the end of the page does.
        tavi.Through(PrerenderedNoiseTexture, texture => PrerenderedNoiseTexture = texture, (ref texture) => label.Edit(ref texture));
        // Without a texture the feature stays off whatever EnableNoise says, so its switch is
        // hidden.
        if (PrerenderedNoiseTexture.Exists())
        {
            Icon.Refresh.Click("Update value in shader").Nl();
            _noiseTexture.ToString().TaviLabel().Switch(EnableNoise, isOn => EnableNoise = isOn);
        }

        tavi.Nl();
        if (EnableNoise)
        {
            "Compile Directive and Global Texture:".TaviLabel().Nl();
            _noiseTexture.ToString().TaviLabel().Write_ForCopy().Nl();
            _noiseTextureGlobal.name.TaviLabel().Write_ForCopy().Nl();
        }

        if (changed)
            UpdateShaderGlobal();
    }

    public void InspectInList(ref int edited, int index)
    {
        // No update is needed here, because the setter of EnableNoise publishes a change itself.
        tavi.Through(EnableNoise, isOn => EnableNoise = isOn, (ref isOn) => tavi.ToggleIcon(ref isOn));
        GetReadOnlyName().TaviLabel().Write();
        if (this.Click_Enter_Attention())
            edited = index;
    }
}
