using R3;

namespace Tovlin.Relations;

/// <summary>
/// Shows speech bubbles on the main screen, and lets guests come and go. Callers that want one after another await each call.
/// </summary>
public sealed class PersonaHub : IHub, IService
{
    private const int UntilAnyKey = -1;
    private const float WalkTime = 0.5f;

    private GameApi _api = null!;
    private DynamicData _dynamic = null!;
    private PersonaContainer.Dynamic _persona = null!;
    private MainScreenContainer.Dynamic _mainScreen = null!;
    private TextBubbleManager _bubbleManager = null!;
    private Task? _guestsWords;

    /// <summary>Whether a guest is on the main screen.</summary>
    public bool HasGuest =>
        _persona.Targets.OrNull() is { } stage
        && (stage.GuestContent.Object.ActiveSelf || stage.RelationGuestContent.Object.Children.Count > 0);

    /// <summary>Whether the next guest looks serious.</summary>
    public bool IsNextGuestSerious { get; set; }

    /// <summary>Whether the guest's speech bubble is on the screen. The story goes on when it is closed.</summary>
    public bool IsGuestWaiting => _guestsWords is { IsCompleted: false };

    /// <summary>Whether the next guest wears working clothes, even if she is the hero's partner.</summary>
    public bool IsNextGuestOnDuty { get; set; }

    /// <summary>An outfit that the next guest wears over his own; empty for none.</summary>
    public string NextGuestChange { get; set; } = "";

    public void Init(Context context)
    {
        _api = context.Api;
        _dynamic = context.DynamicData;
        _persona = _dynamic.Persona;
        _mainScreen = _dynamic.MainScreen;
        _bubbleManager = new(context);
        context.Events.MainScreen.OnScreenReady.Subscribe(_ => OnMainScreenReady());
    }

    public Task GuestSay(string text, int duration) => _guestsWords = ShowText(text, _persona.Targets?.GuestBubbleTarget, false, duration);

    public Task GuestSay(string text, Task awaiter) => ShowText(text, _persona.Targets?.GuestBubbleTarget, false, awaiter);

    /// <summary>Shows what the hero says until the player presses anything.</summary>
    public Task DaskSay(CharacterPhrase phrase) => DaskSay(phrase.Phrase);

    public Task DaskSay(string text) => ShowText(text, _persona.Targets?.DaskBubbleTarget, true, UntilAnyKey);

    public Task DaskSay(string text, Task awaiter) => ShowText(text, _persona.Targets?.DaskBubbleTarget, true, awaiter);

    public Task DaskSayFtue(string image, string text, int duration) =>
        ShowFtueText(image, text, _persona.Targets?.DaskBubbleTarget, true, duration);

    public Task DaskSayFtue(string image, string text, Task awaiter) =>
        ShowFtueText(image, text, _persona.Targets?.DaskBubbleTarget, true, awaiter);

    public Task RelationSay(string text) => ShowText(text, _persona.Targets?.RelationBubbleTarget, true, UntilAnyKey);

    public Task RelationSay(string text, Task awaiter) => ShowText(text, _persona.Targets?.RelationBubbleTarget, true, awaiter);

    public Task RelationSayFtue(string image, string text, int duration) =>
        ShowFtueText(image, text, _persona.Targets?.RelationBubbleTarget, true, duration);

    public Task RelationSayFtue(string image, string text, Task awaiter) =>
        ShowFtueText(image, text, _persona.Targets?.RelationBubbleTarget, true, awaiter);

    /// <param name="text">The text of the bubble. If it is empty, nothing is shown.</param>
    /// <param name="target">The place of the bubble.</param>
    /// <param name="isLeft">Whether the speaker stands to the left of the bubble.</param>
    /// <param name="duration">
    /// How long the bubble stays, in milliseconds from now, with the time in which it appears. If less than 1, it stays until the player
    /// presses anything.
    /// </param>
    public Task ShowText(string? text, Placement? target, bool isLeft, int duration) =>
        string.IsNullOrEmpty(text) ? Task.CompletedTask : ShowText(text, target, isLeft, WaitForEnd(duration));

    public Task ShowText(string? text, Placement? target, bool isLeft, Task awaiter) =>
        string.IsNullOrEmpty(text) ? Task.CompletedTask : Show("", text, target, isLeft, awaiter, _bubbleManager.Show);

    public Task ShowFtueText(string image, string text, Placement? target, bool isLeft, int duration) =>
        ShowFtueText(image, text, target, isLeft, WaitForEnd(duration));

    public Task ShowFtueText(string image, string text, Placement? target, bool isLeft, Task awaiter) =>
        Show(image, text, target, isLeft, awaiter, _bubbleManager.ShowFtue);

    /// <param name="value">The key of the guest.</param>
    /// <param name="isRelation">Whether the hero's partner comes as the guest.</param>
    public Task ShowStoryGuest(string value, bool isRelation) => isRelation ? ShowRelationAsGuest(value) : ShowGuest(value);

    public async Task ShowGuest(string spriteName)
    {
        if (Stage() is not { } stage)
            return;
        var guest = stage.GuestContent;
        PlaceOutside(guest, stage);
        await Dress(stage, spriteName);
        ShowHomeBehind(spriteName);
        ShowPartner(!_api.Services.RelationAnimation.IsPartner(spriteName));
        await WalkIn(guest, stage);
    }

    /// <summary>Lets the partner come as a guest, instead of standing in the usual place.</summary>
    public async Task ShowRelationAsGuest(string key)
    {
        _ = key;
        if (Stage() is not { } stage || _mainScreen.View is not { } view)
            return;
        var guest = stage.RelationGuestContent;
        PlaceOutside(guest, stage);
        guest.Object.DestroyChildren();
        var partner = World.Current.Views.Copy(view.MainSceneContent.Relations, guest.Object);
        partner.Activate();
        await _api.Services.RelationAnimation.Init(partner, _dynamic.Environment[PropertyType.Relations].Current.Key);
        ShowPartner(false);
        await WalkIn(guest, stage);
    }

    public async Task HideGuest()
    {
        if (Stage() is not { } stage)
            return;
        FadeVehicle(1);
        var away = stage.GuestHidePositionTarget.LocalPosition;
        var partner = stage.RelationGuestContent.MoveLocalTo(away, WalkTime);
        await stage.GuestContent.MoveLocalTo(away, WalkTime).Ended;
        await partner.Ended;
        stage.GuestContent.Object.SetActive(false);
        ShowPartner(true);
        ShowHomeBehind(null);
        ReturnRelation().Forget("sending the partner home");
    }

    public Task ReturnRelation()
    {
        _persona.Targets?.RelationGuestContent.Object.DestroyChildren();
        return Task.CompletedTask;
    }

    /// <summary>For developers.</summary>
    public void ShowRelationAsGuestTest(string key) => ShowRelationAsGuest(key).Forget("trying out the partner as a guest");

    /// <summary>For developers.</summary>
    public void ReturnRelationTest() => ReturnRelation().Forget("trying out the partner's way home");

    public Task WaitTimeout(int duration) => Flow.Delay(duration);

    /// <summary>Waits until the player presses any key, button or place on the screen, from the next frame on.</summary>
    public async Task WaitAnyKey()
    {
        await Flow.NextFrame();
        await Flow.Until(() => World.Current.Input.IsAnythingHeld);
    }

    private async Task Dress(PersonaTargets stage, string name)
    {
        var (isSerious, isOnDuty, change) = (IsNextGuestSerious, IsNextGuestOnDuty, NextGuestChange);
        IsNextGuestSerious = IsNextGuestOnDuty = false;
        NextGuestChange = "";
        var isFigure = _api.Services.RelationAnimation.DressGuest(stage.GuestFigure, name, isOnDuty, change);
        stage.GuestImage.Object.SetActive(!isFigure);
        if (!isFigure)
        {
            await _api.Services.Sprites.SetEventCharacterSprite(stage.GuestImage, name, isSerious);
            return;
        }

        stage.GuestFigure.Play(isSerious ? "worry" : "idle", loop: true);
    }

    private static void PlaceOutside(Placement guest, PersonaTargets stage)
    {
        guest.Object.SetActive(false);
        guest.LocalPosition = stage.GuestHidePositionTarget.LocalPosition;
    }

    /// <summary>Fades the hero's vehicle, because guests stand in its place.</summary>
    private void FadeVehicle(float alpha) => _mainScreen.View.OrNull()?.MainSceneContent.Transport.FadeTo(alpha, WalkTime);

    /// <summary>Shows or hides the partner beside the hero. A partner who comes as a guest must not be seen twice.</summary>
    private void ShowPartner(bool isShown) => _mainScreen.View.OrNull()?.MainSceneContent.Relations.Get<Group>()?.Alpha = isShown ? 1 : 0;

    private void ShowHomeBehind(string? guest) =>
        _api.Services.MainScreenService.ShowHomeBehindGuest(guest).Forget("showing the home behind a guest");

    private Task WalkIn(Placement guest, PersonaTargets stage)
    {
        FadeVehicle(0);
        guest.Object.SetActive(true);
        return guest.MoveLocalTo(stage.GuestShowPositionTarget.LocalPosition, WalkTime).Ended;
    }

    private Task WaitForEnd(int duration) => duration < 1 ? WaitAnyKey() : WaitTimeout(duration);

    private Task Show(string image, string text, Placement? target, bool isLeft, Task awaiter, Func<TextBubbleData, Task> show)
    {
        if (target is null)
        {
            Log.Warn($"Nobody is there yet to say \"{text}\"");
            return Task.CompletedTask;
        }

        _api.Audio.PlaySoundBubble();
        _persona.Targets.OrNull()?.Bubbles.AnchoredPosition = new(0, _api.Services.DaskAnimationService.HeightOfHat);
        return show(new() { Target = target, Text = text, Image = image, CharacterAtLeft = isLeft, Awaiter = awaiter });
    }

    private PersonaTargets? Stage()
    {
        if (!_persona.Targets.Exists())
            Log.Warn("A guest came before the main screen was there");
        return _persona.Targets.OrNull();
    }

    private void OnMainScreenReady() => _persona.Targets = _mainScreen.Persona;
}
