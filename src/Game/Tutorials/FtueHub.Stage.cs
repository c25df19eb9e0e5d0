namespace Tovlin.Tutorials;

/// <content>Speech, the hero's emotions, and showing or hiding parts of the main screen.</content>
public sealed partial class FtueHub
{
    private const string GuestPicture = "action_event_26";
    private const float PanelFadeTime = 0.125f;

    public Task GuestSay(string text) => UntilTap(tap => _persona.GuestSay(text, tap));

    /// <param name="text">The text itself, not its key.</param>
    /// <param name="duration">Milliseconds; if less than 1, the text stays until the player presses anything.</param>
    public Task GuestSay(string text, int duration) => _persona.GuestSay(text, duration);

    public Task DaskSay(string text) => UntilTap(tap => _persona.DaskSay(text, tap));

    public Task DaskSayFtue(string image, string text) => UntilTap(tap => _persona.DaskSayFtue(image, text, tap));

    public Task RelationSayFtue(string image, string text) => UntilTap(tap => _persona.RelationSayFtue(image, text, tap));

    public Task RelationSayFtue(string image, string text, int duration) => _persona.RelationSayFtue(image, text, duration);

    public Task ShowGuest() => _persona.ShowGuest(GuestPicture);

    public Task HideGuest() => _persona.HideGuest();

    public Task ShowPanel() => FadePropertiesContent(1);

    public Task HidePanel() => FadePropertiesContent(0);

    public Task ShowGoals() => FadeGoals(1);

    public Task HideGoals() => FadeGoals(0);

    public Task ShowSmallButtons() => FadeSmallButtons(1);

    public Task HideSmallButtons() => FadeSmallButtons(0);

    public Task FadePropertiesContent(float value) => Fade(View.PropertiesContent, value);

    public Task FadeGoals(float value) => Fade(View.MiniGoal.GetOrAdd<Group>(), value);

    public Task FadeSmallButtons(float value) => Fade(View.SmallButtons.GetOrAdd<Group>(), value);

    public void EnableBottomGoalOnly()
    {
        View.MiniGoal.SetActive(true);
        View.BigButtons.SetActive(false);
        View.SmallButtons.SetActive(false);
    }

    public void EnableBottomAll()
    {
        View.BigButtons.SetActive(true);
        View.SmallButtons.SetActive(true);
        PutPanelAt(View.AllBottomPanelTarget);
    }

    public void HideBottomPanel()
    {
        PutPanelAt(View.HideBottomPanelTarget);
        View.PropertiesContent.Deactivate();
        View.BigButtons.SetActive(false);
        View.SmallButtons.SetActive(false);
    }

    public Task ShowBottomGoal()
    {
        EnableBottomGoalOnly();
        View.PropertiesContent.Activate();
        PutPanelAt(View.HideBottomPanelTarget);
        return SlidePanelTo(View.GoalBottomPanelTarget, 0.5f);
    }

    public Task ShowBottomSmallButtons()
    {
        View.SmallButtons.SetActive(true);
        View.PropertiesContent.Activate();
        return DoBottomPanelToSmallButtons();
    }

    public Task DoBottomPanelToAll() => SlidePanelTo(View.AllBottomPanelTarget, 0.5f);

    public Task DoBottomPanelToSmallButtons() => SlidePanelTo(View.SmallButtonsBottomPanelTarget, 0.3f);

    public void ShadowOn()
    {
        View.ArtShadow.Activate();
        View.ArtShadow.FadeTo(1, 1);
    }

    public void ShadowOff() => View.ArtShadow.FadeTo(0, 1).OnComplete(View.ArtShadow.Deactivate);

    /// <summary>Fades a part in or out. A new fade of the same part replaces the present one.</summary>
    private static Task Fade(Group part, float value)
    {
        part.StopAnimations();
        return part.FadeTo(value, PanelFadeTime).OnComplete(() => part.Object.SetActive(value > 0)).Ended;
    }

    private void PutPanelAt(Placement marker) => View.PropertiesContent.Placement.Position = marker.Position;

    private Task SlidePanelTo(Placement marker, float seconds) =>
        View.PropertiesContent.Placement.MoveWorldTo(marker.Position, seconds, Ease.OutBack).Ended;

    /// <summary>Shows a speech bubble until the next tap.</summary>
    private Task UntilTap(Func<Task, Task> say) => say(_services.TapAreaWindow.WaitForTap());

    private async Task GuestTells(params string[] keys)
    {
        foreach (var key in keys)
        {
            _dynamic.Persona.Targets?.GuestFigure.Play("talk", track: 1);
            await GuestSay(Text(key));
        }
    }

    private async Task HeroTells(params string[] keys)
    {
        foreach (var key in keys)
            await DaskSay(Text(key));
    }

    /// <summary>Sets the hero's expression during the opening. Later it depends on his health and joy again.</summary>
    /// <param name="mood">His expression from now on.</param>
    /// <param name="reaction">A single reaction before that.</param>
    private void Feel(Emotion mood, CharacterEmotionType? reaction = null)
    {
        _dynamic.PlayerInfo.CurrentEmotion.Value = mood;
        if (reaction is { } emotion && _mainDynamic.View is { } view)
            _api.Services.DaskAnimationService.Feel(view.MainSceneContent.Clothes, emotion);
    }

    /// <param name="move">A single movement of the hero.</param>
    /// <param name="thing">The address of the picture of what he holds.</param>
    private void Move(string move, string thing = "")
    {
        if (_mainDynamic.View is { } view)
            _api.Services.DaskAnimationService.Do(view.MainSceneContent.Clothes, move, thing);
    }
}
