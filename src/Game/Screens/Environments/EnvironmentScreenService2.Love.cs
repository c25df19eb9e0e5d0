namespace Tovlin.Screens.Environments;

/// <content>Love reads as a story: what the two have had, her invitation to what comes next, and what may come one day.</content>
public sealed partial class EnvironmentScreenService2
{
    /// <summary>So ill or sad, and she speaks of nothing else.</summary>
    private const float Worrying = 30;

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

    /// <summary>She comes as she will be dressed, and says what she thinks of it today.</summary>
    private void Invite(LoveInvitation invitation, EnvironmentDynamic step)
    {
        _api.UpdateRelationsOnMainScreen(invitation.Partner, step.Key).Forget("showing who invites him");
        invitation.Words.Text = Text(WordsOfPartner(step));
        invitation.Evening.Object.SetActive(!_buttons.IsTooYoung(step));
    }

    /// <summary>She looks at him first, and then at what comes next.</summary>
    private string WordsOfPartner(EnvironmentDynamic step) =>
        _dynamic.Health.Value.Value < Worrying ? "love.says.ill"
        : _dynamic.Joy.Value.Value < Worrying ? "love.says.sad"
        : $"{step.ID}.says";
}
