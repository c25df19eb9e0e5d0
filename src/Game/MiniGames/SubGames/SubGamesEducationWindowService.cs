/*
 * Runs an exam question by question and keeps the tally that the caller gets back. Exam looks up
 * the questions, sets the first one and hands Run to Play; Init and Run both draw from the same
 * fields through ReFill. The buttons and Run meet only in _index: a tap stores the choice through
 * Choose, and HandleAnswer waits for it, scores it and moves the IQ. Wrong answers and the number
 * of attempts outlast a failed exam and are cleared by a passed one.
 */
using System.Globalization;

namespace Tovlin.MiniGames.SubGames;

/// <summary>The result of an exam.</summary>
public sealed class ExucationsResultData
{
    /// <summary>
    /// While Run is going, this tells whether the latest answer was right; Exam then overwrites it
    /// with the result of Play.
    /// </summary>
    public bool Success;
    public int Passed;
    /// <summary>
    /// At most 1, because Run stops at the first wrong answer.
    /// </summary>
    public int Failed;
    /// <summary>
    /// The sum of the steps before clamping: a right answer at IQ 149 adds 2 here, though the IQ
    /// rises only to 150.
    /// </summary>
    public int IqChange;

    /// <summary>The index of the last answer that the player chose.</summary>
    public int Answer;
}

/// <summary>A wrong answer that the player has given. It is hidden until he passes an exam.</summary>
public sealed record EducationHideAnswer(string Question, int Answer);

/// <summary>
/// The exam. The player must answer all questions correctly; the first wrong answer ends it. Each answer changes the hero's IQ.
/// </summary>
public sealed class SubGamesEducationWindowService : SubGameScreenService<SubGameEducationWindowView>
{
    private readonly CharacterSystem _characterSystem;
    private readonly SubGamesContainer.Dynamic _subGamesDynamic;
    private readonly List<SubGameEducationTextButtonView> _buttons = [];
    /// <summary>
    /// Records compare by value, so AddButton can look up an answer with a newly made record.
    /// </summary>
    private readonly HashSet<EducationHideAnswer> _hideAnswers = [];
    private SubGameEducationPrototype _prototype = new();
    private int _questionNumber;
    private int _totalQuestions;
    /// <summary>
    /// The chosen answer, counted from 0, or -1 while the player hasn't chosen.
    /// </summary>
    private int _index = -1;
    private int _attempts;

    public SubGamesEducationWindowService(Context context, GameApi api, UiService ui, CharacterSystem characterSystem)
        : base(context, api, ui)
    {
        _characterSystem = characterSystem;
        _subGamesDynamic = context.DynamicData.SubGames;
        context.Events.SaveLoad.AfterDataLoaded += data => _attempts = data.SubGames.ExamAttemp;
        context.Events.SaveLoad.LoadAfterDeath += _ => _attempts = 0;
        context.Events.SaveLoad.BeforeDataSave += data => data.SubGames.ExamAttemp = _attempts;
    }

    public override ViewType ViewType => TovlinViewType.SubGameEducationWindowView;

    private string IqText => Text("subgame.education.iq", _subGamesDynamic.EducationCleverness);

    public async Task<ExucationsResultData> Exam(List<int> ids)
    {
        var result = new ExucationsResultData();
        var questions = FindQuestions(ids);
        if (questions.Count == 0 || _view.Exists())
            return result;
        // Counts only exams that really start, so an empty list or an open window costs no
        // attempt.
        _attempts++;
        ((_questionNumber, _prototype), _totalQuestions) = (questions[0], ids.Count);
        // The number, row and total must be set by now, because Init draws the first question from
        // them.
        result.Success = await Play(new ViewData(), () => Run(questions, result), null);
        if (!result.Success)
            return result;
        _hideAnswers.Clear();
        // The report needs the count with this exam included, so it goes out before the reset.
        Context.Services.Analytic.SubGameEducationExam(_attempts);
        _attempts = 0;
        return result;
    }

    public void Choose(int index) => _index = index;

    public void _TweenSuccess() => TweenButton(0, right: true).Forget("flashing an answer");

    public void _TweenFail() => TweenButton(0, right: false).Forget("flashing an answer");

    protected override Task Init()
    {
        _view.CharacterBanner.Construct(Api, Context);
        _view.CharacterBanner.Fill();
        _view.HideResult();
        _view.ResultCanvasGroup.Object.SetActive(false);
        ReFill();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Numbers follow the place in the list of IDs, not in the result: if the second of three IDs
    /// is unknown, the questions are numbered 1 and 3.
    /// </summary>
    private List<(int Number, SubGameEducationPrototype Row)> FindQuestions(List<int> ids)
    {
        List<(int, SubGameEducationPrototype)> questions = [];
        foreach (var (index, id) in ids.Index())
        {
            if (Context.StaticData.SubGames.EducationPrototypes.Data.TryGetValue(id.ToString(CultureInfo.InvariantCulture), out var row))
                questions.Add((index + 1, row));
            else
                Log.Error($"EducationPrototypes has no {id} ID");
        }

        return questions;
    }

    private async Task<bool> Run(List<(int Number, SubGameEducationPrototype Row)> questions, ExucationsResultData result)
    {
        foreach (var question in questions)
        {
            (_questionNumber, _prototype) = question;
            ReFill();
            ShowBubble();
            await HandleAnswer(result);
            // Pauses between questions but not after the last: with three, after numbers 1 and 2.
            if (_questionNumber < _totalQuestions)
                await Wait(400);
            if (result.Success)
                continue;
            // Takes the stored answer rather than _index, which another call of Choose can change
            // while the button flashes.
            _hideAnswers.Add(new(_prototype.ID, result.Answer));
            break;
        }

        if (result.Success)
            Api.PlaySound("Yeehaw", 0.3f);
        await _view.ShowResult(result.Success, 0.3f).Ended;
        await Flow.Delay(result.Success ? 600 : 400);
        return result.Success;
    }

    private void ReFill()
    {
        _view.Title.Text = Text("subgame.education.question", _questionNumber, _totalQuestions);
        _view.Question.Text = Text(_prototype.Question);
        _view.IQ.Text = IqText;
        AddButtons();
    }

    private void AddButtons()
    {
        // Must come before the binding, because AddButton takes the index of an answer from the
        // size of this list.
        _buttons.Clear();
        _view.GridView.Bind<string, SubGameEducationTextButtonView>(_prototype.Answers.Split(';'), AddButton);
    }

    private void AddButton(string answer, SubGameEducationTextButtonView button)
    {
        // The first answer gets 0 and the letter A, the third 2 and C. Hidden answers keep their
        // place in the list, so the indexes still match CorrectAnswer.
        var index = _buttons.Count;
        _buttons.Add(button);
        button.Button.ReBind(() => Choose(index));
        button.Text.Text = $"{(char)('A' + index)}: {Text(answer)}";
        button.HiglightImage.Object.SetActive(false);
        button.Object.SetActive(!_hideAnswers.Contains(new(_prototype.ID, index)));
    }

    private void ShowBubble()
    {
        if (_characterSystem.GetPhraseByType(PhraseType.JoyHealthScreen) is { Length: > 0 } phrase)
            _view.StartRoutine(_view.CharacterBanner.ShowAppearAnimation(Text(phrase)));
    }

    private async Task HandleAnswer(ExucationsResultData result)
    {
        // Drops a choice made before this question, which would otherwise answer it at once.
        _index = -1;
        await Until(() => _index >= 0);
        // A CorrectAnswer of -1 accepts whatever the player chooses.
        var right = _prototype.CorrectAnswer == _index || _prototype.CorrectAnswer == -1;
        var step = right ? 2 : -1;
        (result.Success, result.Answer) = (right, _index);
        result.Passed += right ? 1 : 0;
        result.Failed += right ? 0 : 1;
        result.IqChange += step;
        // Keeps the IQ within its limits: at 50 a wrong answer leaves it at 50. Listeners then get
        // the clamped value.
        _subGamesDynamic.EducationCleverness = Math.Clamp(_subGamesDynamic.EducationCleverness + step, 50, 150);
        _events.SubGames.OnIQChange.OnNext(_subGamesDynamic.EducationCleverness);
        TweenCleverness(right, delay: 0.1f);
        // The flash is awaited because the next ReFill binds the buttons anew and switches their
        // highlights off.
        await WhileOpen(TweenButton(_index, right));
    }

    private async Task TweenButton(int index, bool right)
    {
        // An index without a button ends the method silently, for example when no question has
        // been filled in yet.
        if (_buttons.ElementAtOrDefault(index) is not { HiglightImage: var light } button)
            return;
        Api.PlaySound(right ? "CashWin" : "GameFail", right ? 0.15f : 0.25f);
        light.Object.SetActive(true);
        light.Color = button.Selected;
        var flash = right ? button.Correct : button.Wrong;
        // Five changes, 200 ms apart, take about a second and leave the button in the colour of
        // the result.
        foreach (var color in new[] { flash, button.Selected, flash, button.Selected, flash })
        {
            await Flow.Delay(200);
            light.ColorTo(color, 0.15f);
        }
    }

    private void TweenCleverness(bool right, float delay)
    {
        var label = _view.IQ;
        new Sequence()
            .Wait(delay)
            .Append(label.Placement.ScaleTo(1.4f, 0.2f))
            .Join(label.ColorTo(right ? _view.SuccessColor : _view.FailColor, 0.2f))
            .Call(() => label.Text = IqText)
            .Wait(0.5)
            .Append(label.Placement.ScaleTo(1, 0.2f))
            .Join(label.ColorTo(Color.White, 0.2f))
            .BoundTo(label);
    }
}
