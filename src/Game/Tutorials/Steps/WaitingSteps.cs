using System.Collections;
using System.Globalization;

namespace Tovlin.Tutorials.Steps;

/// <summary>Waits without showing anything.</summary>
public sealed class EmptyTutorialStep : TutorialStep
{
    public override IEnumerator OnExecute(TutorialViewBase view)
    {
        yield return Pause.Seconds(Prototype.BlockAndWait);
    }
}

/// <summary>Shows something for "duration" seconds, which must be a whole number.</summary>
public sealed class WaitTutorialStep : TutorialStep
{
    public override IEnumerator OnExecute(TutorialViewBase view)
    {
        yield return view.FillAsync(Prototype);
        if (int.TryParse(Parameter("duration"), CultureInfo.InvariantCulture, out var seconds))
            yield return Pause.Seconds(seconds);
        yield return view.OnHide();
    }
}

/// <summary>Waits until the main screen has shown all new properties.</summary>
public sealed class ShowPropertyChangeAnimation : TutorialStep
{
    public override IEnumerator OnExecute(TutorialViewBase view)
    {
        yield return Pause.Seconds(Prototype.BlockAndWait);
        while (_context.DynamicData.Character.HasNews)
            yield return Pause.Seconds(0.1);
    }
}

/// <summary>Waits until the hero has finished speaking, but no longer than "BlockAndWait" seconds.</summary>
public sealed class WaitPhraseAnimation : TutorialStep
{
    public override IEnumerator OnExecute(TutorialViewBase view)
    {
        var deadline = Time.RealElapsed + Prototype.BlockAndWait;
        while (_context.DynamicData.Character.IsPhraseInProcess.Value && Time.RealElapsed <= deadline)
            yield return Pause.Seconds(0.1);
    }
}

/// <summary>Does nothing for a frame, because the bank has no such place to scroll to.</summary>
public sealed class ScrollBankToStockTutorialStep : TutorialStep
{
    public override IEnumerator OnExecute(TutorialViewBase view)
    {
        yield return null;
    }
}
