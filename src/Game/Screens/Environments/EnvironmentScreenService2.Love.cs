namespace Tovlin.Screens.Environments;

/// <content>The cards of love: the steps that the couple has had, the partner's invitation to the next one, and later ones.</content>
public sealed partial class EnvironmentScreenService2
{
    /// <summary>Below this value of health or joy, the partner speaks of nothing else.</summary>
    private const float WorryLimit = 30;

    private enum LoveStep
    {
        Had,
        Now,
        Next,
        OneDay,
    }

    private LoveStep StepOf(EnvironmentDynamic item) => (item.Level - Data.Current.Level) switch
    {
        < 0 => LoveStep.Had,
        0 => LoveStep.Now,
        1 => LoveStep.Next,
        _ => LoveStep.OneDay,
    };

    private EnvironmentMarketNodeView TemplateOf(LoveStep step) => step switch
    {
        LoveStep.Next => _view.InvitationTemplate,
        LoveStep.OneDay => _view.DreamTemplate,
        _ => _view.MemoryTemplate,
    };

    /// <summary>Fills the invitation with the partner, as she will look after the next step, and with her words.</summary>
    private void Invite(LoveInvitation invitation, EnvironmentDynamic step)
    {
        _api.UpdateRelationsOnMainScreen(invitation.Partner, step.Key).Forget("showing the partner in an invitation");
        invitation.Words.Text = Text(WordsOfPartner(step));
        invitation.Evening.Object.SetActive(!_buttons.IsTooYoung(step));
    }

    /// <summary>What the partner says: about the hero's low health or joy, else about the next step.</summary>
    private string WordsOfPartner(EnvironmentDynamic step) =>
        _dynamic.Health.Value.Value < WorryLimit ? "love.says.ill"
        : _dynamic.Joy.Value.Value < WorryLimit ? "love.says.sad"
        : $"{step.ID}.says";
}
