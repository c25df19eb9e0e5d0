/*
 * Tutorial steps that act on the game itself: they tell a story, return to the main view, save, or
 * change the player's money. Initialize has to run first, because it stores the context that they
 * all use. The money steps act in OnEnter and keep the base's empty OnExecute; the others work in
 * OnExecute, whose body runs only as its iterator is advanced.
 */
using System.Collections;
using System.Globalization;

namespace Tovlin.Tutorials.Steps;

/// <summary>Shows the story "eventId", and ends when the story does.</summary>
public sealed class PushStoryEventTutorialStep : TutorialStep
{
    private string _story = "";

    public override void Initialize(Context context, TutorialStepPrototype prototype, TutorialTriggerFactory conditionFactory)
    {
        base.Initialize(context, prototype, conditionFactory);
        _story = Parameter("eventId") ?? throw new InvalidDataException($"The step {prototype.Id} lacks its eventId");
    }

    public override IEnumerator OnExecute(TutorialViewBase view)
    {
        var tutorial = _context.DynamicData.Tutorial;
        tutorial.IsTellingStory = true;
        // The flag is cleared when the story ends or the body throws; if the iterator is dropped
        // midway, only disposing it does so.
        try
        {
            _context.Services.Story.Push(_story, saveOther: false);
            var telling = _context.Api.Story.TryShow(hardShow: true);
            telling.Forget("the story of a tutorial");
            yield return view.FillAsync(Prototype);
            // A failed or cancelled story also counts as completed, so it can't hold up the
            // tutorial.
            while (!telling.IsCompleted)
                yield return Pause.Seconds(1);
        }
        finally
        {
            tutorial.IsTellingStory = false;
        }
    }
}

public sealed class ReturnToMainView : TutorialStep
{
    public override IEnumerator OnExecute(TutorialViewBase view)
    {
        yield return _context.Api.Ui.ReturnToMainView();
    }
}

/// <summary>Saves the game, even while saving is disabled.</summary>
public sealed class SaveGameStep : TutorialStep
{
    public override IEnumerator OnExecute(TutorialViewBase view)
    {
        _context.Api.HardSave();
        yield break;
    }
}

/// <summary>Gives the player "value" coins.</summary>
public sealed class AddMoneyTutorialStep : TutorialStep
{
    private int _amount;

    public override void Initialize(Context context, TutorialStepPrototype prototype, TutorialTriggerFactory conditionFactory)
    {
        base.Initialize(context, prototype, conditionFactory);
        // Without "value" the amount is 0 and OnEnter adds nothing; text such as "2.5" throws
        // here.
        _amount = int.Parse(Parameter("value") ?? "0", CultureInfo.InvariantCulture);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        if (_amount > 0)
            _context.Services.Currency.Add(CurrencyType.Money, _amount, notify: true);
    }
}

/// <summary>Sets the player's money to the amount at the start of a life.</summary>
public sealed class SetDefaultMoney : TutorialStep
{
    public override void OnEnter()
    {
        base.OnEnter();
        _context.Api.ResetMoney();
    }
}
