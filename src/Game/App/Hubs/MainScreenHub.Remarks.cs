namespace Tovlin.App.Hubs;

/// <content>When the hero says something by himself.</content>
public sealed partial class MainScreenHub
{
    private const float LowPoint = 30;

    /// <summary>Real seconds between two complaints of the hero about the same thing.</summary>
    private const double _lowHealthJoyDeltaBubble = 20;

    private double _previousHealthAlertShow = double.NegativeInfinity;
    private double _previousJoyAlertShow = double.NegativeInfinity;

    /// <summary>The hero complains about bad health, or else about a lack of joy.</summary>
    public void CheckPlayerPhrases()
    {
        if (_dynamicData.Character.IsPhraseInProcess.Value)
            return;
        if (IsDue(_dynamicData.Health, ref _previousHealthAlertShow))
            _services.Character.OnLowHealth();
        else if (IsDue(_dynamicData.Joy, ref _previousJoyAlertShow))
            _services.Character.OnLowJoy();
    }

    /// <summary>Lets the hero tell a joke, if no other phrase waits. Unused by the game.</summary>
    public void ShowJoke()
    {
        if (_dynamicData.Character.NextCharacterMainMenuDialog.Count == 0)
            _services.Character.OnJoke();
    }

    private static bool IsDue(VitalDynamic vital, ref double previous)
    {
        if (vital.Value.Value > LowPoint || Time.RealElapsed - previous <= _lowHealthJoyDeltaBubble)
            return false;
        previous = Time.RealElapsed;
        return true;
    }
}
