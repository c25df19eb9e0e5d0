/*
 * Show sets the texts and plays one run: 0.3 seconds growing, 2.4 seconds at full size and 0.3
 * seconds shrinking, about 3 seconds in all, after which the object is switched off.
 */
using System.Numerics;

namespace Tovlin.Features.Gyms;

/// <summary>Announces a new level for a few seconds. A further level replaces the announcement at once.</summary>
public sealed class GymLevelUpView : Component
{
    private const float PopTime = 0.3f;
    private const float StayTime = 2.4f;

    public Image Picture = null!;
    public Label Level = null!;
    public Label Title = null!;
    public ParticleBurst Confetti = null!;

    public void Show(int level, string title)
    {
        (Level.Text, Title.Text) = (Text("ui.gym.level_up").Format(level), title);
        // An earlier run has to stop first, or its delayed shrinking would hide the new
        // announcement too soon.
        Placement.StopAnimations();
        Placement.LocalScale = Vector3.Zero;
        Object.SetActive(true);
        Confetti.Play();
        Placement.ScaleTo(1, PopTime, Ease.OutBack).OnComplete(() =>
            Placement.ScaleTo(0, PopTime, Ease.InBack).After(StayTime).OnComplete(() => Object.SetActive(false)));
    }
}
