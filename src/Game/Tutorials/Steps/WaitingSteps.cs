using System.Collections;
using System.Globalization;

namespace Tovlin.Tutorials.Steps;

/// <summary>A pause in which nothing is shown.</summary>
public sealed class EmptyTutorialStep : TutorialStep
{
    public override IEnumerator OnExecute(TutorialViewBase view)
    {
        yield return Pause.Seconds(Prototype.BlockAndWait);
    }
}

/// <summary>Shows something for "duration" whole seconds.</summary>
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

/// <summary>Waits until new things have come onto the main screen.</summary>
public sealed class ShowPropertyChangeAnimation : TutorialStep
{
    public override IEnumerator OnExecute(TutorialViewBase view)
    {
        yield return Pause.Seconds(Prototype.BlockAndWait);
        while (_context.DynamicData.Character.HasNews)
            yield return Pause.Seconds(0.1);
    }
}

/// <summary>Lets the hero finish speaking, but not for ever.</summary>
public sealed class WaitPhraseAnimation : TutorialStep
{
    public override IEnumerator OnExecute(TutorialViewBase view)
    {
        var deadline = Time.RealElapsed + Prototype.BlockAndWait;
        while (_context.DynamicData.Character.IsPhraseInProcess.Value && Time.RealElapsed <= deadline)
            yield return Pause.Seconds(0.1);
    }
}

/// <summary>Lets a frame pass. The bank has nothing to scroll to.</summary>
public sealed class ScrollBankToStockTutorialStep : TutorialStep
{
    public override IEnumerator OnExecute(TutorialViewBase view)
    {
        yield return null;
    }
}
