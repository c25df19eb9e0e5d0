namespace Tovlin.Progression.Stories;

/// <summary>What the player does with the page that tells what came of his answer.</summary>
public enum StoryScreenResult
{
    None = 0,
    ReRoll = 1,
    Closed = 2,
}

/// <summary>Plays a story with the player. The window stays from the question to the outcome; whoever shows it hides it.</summary>
public sealed partial class StoryScreenService(Context context, GameApi api, UiService ui, TovlinSpriteService sprites)
    : BaseDialogService<StoryScreenView>(context, api, ui)
{
    private const float SmallAnimation = 0.3f;
    private const float BreathScale = 1.02f;
    private const int PauseBeforeSpeechMs = 500;
    private const double LookSeconds = 0.8;

    /// <summary>Nobody is kept from answering by his own impatience.</summary>
    private const double LongestLook = 3;
    private const float PaleAnswer = 0.4f;
    private const float BrightenTime = 0.15f;

    /// <summary>The page is no wider. What has two dates needs more room than that in some languages, and is drawn smaller.</summary>
    private const float WidestHints = 872;

    private readonly StoryHints _hints = new(context);
    private StoryEvent _story = null!;
    private bool _haveAd;
    private TaskCompletionSource<StoryActionPrototype?> _choice = new();

    public override ViewType ViewType => TovlinViewType.StoryWindowView;

    /// <summary>The one that is being told.</summary>
    public StoryEvent? Story => IsViewActive ? _story : null;

    private UiToolsHub Tools => _api.UiTools;

    /// <summary>Ends with the answer; with none when the window could not be shown or was taken away.</summary>
    /// <param name="story">What happens.</param>
    /// <param name="haveAd">Answers that cost an advert do so now.</param>
    public async Task<StoryActionPrototype?> Show(StoryEvent story, bool haveAd)
    {
        if (IsViewActive)
            return null;
        (_story, _haveAd) = (story, haveAd);
        if (!await ShowAsyncInner())
            return null;
        DoShowQuestion().Forget("asking the question of a story");
        return await GetChoise();
    }

    /// <summary>For developers: plays the story of this id, whether it is due or not.</summary>
    public void TestShow(string storyId)
    {
        if (_context.StaticData.StoryEventPrototype.Data.TryGetValue(storyId, out var prototype))
            _api.Story.Show(_api.Services.Story.CreateStory(prototype), haveAd: true).Forget($"trying out {storyId}");
    }

    /// <summary>For developers: plays the story on the screen once more. Nothing comes of it.</summary>
    public async Task _ReAnimate()
    {
        if (!IsViewActive)
            return;
        HideGroups();
        DoShowQuestion().Forget("asking the question of a story again");
        if (await GetChoise() is { } answer)
            await DoShowResult(_api.Services.Story.GenerateReward(_story, answer), haveReRollAd: false, haveReRoll: false);
    }

    public Task HideContent() => FadeContent(0);

    public Task ShowContent() => FadeContent(1);

    protected override Task DoFill(StoryScreenView view)
    {
        _spriteService.SetHomeInStory(_view.Home, _dynamic.Environment[PropertyType.Home].Current.Key, _story.Key)
            .Forget("showing the home in a story");
        _view.DescriptionText.Text = _story.GetLocalizedDesc();
        HideGroups();
        foreach (var (i, answer) in _view.Answers.Index())
            FillAnswer(answer, _story.Actions.ElementAtOrDefault(i));
        return Task.CompletedTask;
    }

    /// <summary>Returns whether the window is still there afterwards.</summary>
    private static async Task<bool> Grow(Placement what)
    {
        what.StopAnimations();
        what.Object.SetActive(true);
        what.LocalScale = new(0);
        await what.ScaleTo(1, SmallAnimation, Ease.OutBack).Ended;
        return what.Exists();
    }

    /// <inheritdoc cref="Grow"/>
    private static async Task<bool> Shrink(Placement what)
    {
        what.StopAnimations();
        await what.ScaleTo(0, SmallAnimation, Ease.InBack).Ended;
        return what.Exists();
    }

    /// <summary>Whoever still taps on what was there before hasn't read the question yet.</summary>
    private static async Task LetFingerRest()
    {
        var (begin, lastTap) = (Time.Elapsed, Time.Elapsed);
        while (Time.Elapsed - lastTap < LookSeconds && Time.Elapsed - begin < LongestLook)
        {
            await Flow.NextFrame();
            if (World.Current.Input.WentDown())
                lastTap = Time.Elapsed;
        }
    }

    private void HideGroups()
    {
        _view.DescriptionContent.Object.SetActive(false);
        _view.RightBubble.Object.SetActive(false);
        _view.EmojiRightBubble.Object.SetActive(false);
        _view.QuestionContent.SetActive(false);
        _view.AnswerContent.SetActive(false);
        ShowVisit();
    }

    private void FillAnswer(StoryAnswerView view, StoryActionPrototype? answer)
    {
        view.Button.Object.SetActive(answer is { Enabled: true });
        if (answer is not { Enabled: true })
            return;
        var affordable = _api.Services.Story.Costs.Affordable(_story, answer);
        answer = affordable ?? answer;
        var costsAd = _haveAd && answer.Type == OptionType.ad;
        if (affordable is null)
            Tools.ButtonDisabled(view.Button);
        else if (costsAd)
            Tools.ButtonAds(view.Button);
        else
            Tools.ButtonBuy(view.Button);
        Tools.ButtonText(view.Button, Text(answer.Id));

        view.Icon.Object.SetActive(costsAd || answer.Emoji.IsValid());
        if (answer.Emoji.IsValid())
            Tools.SetSprite(view.Icon, answer.Emoji);
        else
            view.Icon.Sprite = _view.AdSprite;

        view.Heading.Text.Text = _hints.TitleOf(_story, answer);
        view.Heading.Object.SetActive(view.Heading.Text.Text.Length > 0);
        FillPlate(view, answer);
        view.Button.ReBind(() =>
        {
            if (affordable is null)
                Tools.ShowWarning(WhyNot(answer)).Forget("saying why an answer can't be given");
            else if (_story.Prototype.IsForLife)
                AskWhetherSure(answer, () => Choose(answer, costsAd)).Forget("asking whether he is sure");
            else
                Choose(answer, costsAd);
        });
    }

    /// <summary>What the answer gives besides stands first, and its picture before the words that tell of it.</summary>
    private void FillPlate(StoryAnswerView view, StoryActionPrototype answer)
    {
        var gift = answer.Rewards is [var first, ..] ? _api.Reward.CreateReward(first) : null;
        var bonus = gift is not WorkBoosterReward && gift?.Info is { } info && info.Icon.IsValid() ? StoryHints.PictureOf(info) : "";
        view.Bonus.Object.SetActive(bonus.Length > 0);
        if (bonus.Length > 0)
            Tools.SetSprite(view.Bonus, bonus);

        var hints = _hints.Of(_story, answer).OrderByDescending(hint => hint.Icon == bonus).ToList();
        view.Hints.Bind<StoryHint, StoryHintView>(hints, (hint, cell) => FillHint(hint, cell, hint.Icon != bonus || hint != hints[0]));
        var plate = view.Hints.Object.Parent!;
        plate.SetActive(hints.Count > 0 || bonus.Length > 0);
        plate.Placement.LocalScale = new(Math.Min(1, WidestHints / plate.Get<LayoutGroup>()!.Measure(float.MaxValue).X));
    }

    private string WhyNot(StoryActionPrototype answer)
    {
        var missing = -_api.Services.Story.Costs.SumOf(_story, answer) - _dynamic.Currency.Money.Value;
        return missing > 0 ? Text("warning.missing.money", Tools.MoneyText(Math.Ceiling(missing))) : Text("not_enough_left");
    }

    private void FillHint(StoryHint hint, StoryHintView view, bool hasPicture)
    {
        view.Icon.Object.SetActive(hasPicture);
        view.Sign.Text = hint.Words;
        view.Sign.Color = hint.IsMark ? _view.MarkColor : hint.IsGain ? _view.BonusColor : _view.MalusColor;
        Tools.SetSprite(view.Icon, hint.Icon);
    }

    private Task AskWhetherSure(StoryActionPrototype answer, Action choose) => _ui.ShowConfirm(new()
    {
        Title = Text(answer.Id),
        Info = Text("story.for_life"),
        CancelText = Text("ui.button.no"),
        OkText = Text("ui.button.yes"),
        OnOkAction = choose,
    });

    private void Choose(StoryActionPrototype answer, bool costsAd)
    {
        if (costsAd)
            _api.Ad.ShowAd(AdRewardPlacement.events, Take);
        else
            Take();

        void Take()
        {
            if (!_choice.TrySetResult(answer))
                return;
            _api.Audio.PlaySoundBubble();
            if (costsAd)
                _context.Services.Analytic.StoryAdChoice(_story.Id);
            _context.Services.Analytic.StoryChoice(_story.Id, _story.Actions.IndexOf(answer.InsteadOf ?? answer), costsAd);
        }
    }

    /// <summary>First what happens, then what the guest says to it, and only then the answers.</summary>
    private async Task DoShowQuestion()
    {
        var view = _view;
        _api.Audio.PlaySoundBubble();
        await Grow(view.DescriptionContent);
        await Flow.Delay(PauseBeforeSpeechMs);
        if (!view.Exists())
            return;
        LetGuestTalk();
        if (!await ShowBubble(_story.Prototype.RightCharacterSpeech))
            return;

        // An answer is for good, and a finger that was on its way to something else hasn't given one. Until they can be given they
        // are pale.
        var answers = view.QuestionContent.GetOrAdd<Group>();
        (answers.Interactable, answers.Alpha) = (false, PaleAnswer);
        if (!await Grow(view.QuestionContent.Placement))
            return;
        await LetFingerRest();
        if (!view.Exists())
            return;
        answers.Interactable = true;
        answers.FadeTo(1, BrightenTime);
        foreach (var answer in view.Answers)
        {
            var breath = answer.Button.Get<ScaleYoYoAnimation>();
            breath?.SetScale(new(BreathScale));
            breath?.Animate();
        }
    }

    private Task<StoryActionPrototype?> GetChoise()
    {
        _choice = new();
        EndWithWindow(_choice, null).Forget("waiting for an answer");
        return _choice.Task;
    }

    /// <summary>The guest's words, or a picture for what he feels. Returns whether the window is still there afterwards.</summary>
    private async Task<bool> ShowBubble(string? words)
    {
        if (words.IsNullOrEmpty())
            return true;
        _api.Audio.PlaySoundBubble();
        if (words.Contains("emoji", StringComparison.OrdinalIgnoreCase))
        {
            Tools.SetSprite(_view.EmojiRightBubble.Icon, words);
            PointAtSpeaker(_view.EmojiRightBubble.Placement, _view.EmojiRightBubble.Tail.Placement);
            return await Grow(_view.EmojiRightBubble.Placement);
        }

        _view.RightBubble.Text.Text = _api.Services.Story.Memory.Recall(words);
        PointAtSpeaker(_view.RightBubble.Placement, _view.RightBubble.Tail.Placement);
        return await Grow(_view.RightBubble.Placement);
    }

    private Task FadeContent(float alpha) =>
        IsViewActive ? _view.ContentCanvasGroup.FadeTo(alpha, SmallAnimation).Ended : Task.CompletedTask;

    /// <summary>Whoever takes the window away answers for the player.</summary>
    private async Task EndWithWindow<T>(TaskCompletionSource<T> answer, T without)
    {
        await WaitFor(ShowProcessType.Hidden);
        answer.TrySetResult(without);
    }
}
