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
        var isThere = Services.Partner.IsHome || step.Level == 1;
        invitation.Partner.Object.SetActive(isThere);
        if (isThere)
            _api.UpdateRelationsOnMainScreen(invitation.Partner, step.Key).Forget("showing who invites him");
        invitation.Words.Text = WordsOfPartner(step);
        invitation.Evening.Object.SetActive(Services.Partner.SaysYes && !_buttons.IsTooYoung(step));
    }

    private string StateOfPartner() => Services.Partner.State == PartnerState.Away
        ? Text(Services.Partner.IsAskedBack ? "love.card.Asked" : "love.card.Away", RequirementTexts.InDays(Services.Partner.DaysToNews))
        : Text($"love.card.{Services.Partner.State}");

    /// <summary>Whom he has hurt, or let go, says no. Otherwise she looks at him first, and then at what he has answered her.</summary>
    private string WordsOfPartner(EnvironmentDynamic step) => Services.Partner.State switch
    {
        PartnerState.Well when _dynamic.Health.Value.Value < Worrying => Text("love.says.ill"),
        PartnerState.Well when _dynamic.Joy.Value.Value < Worrying => Text("love.says.sad"),
        PartnerState.Well => Text($"{step.ID}.says"),
        var state => Text($"love.says.{state}"),
    };
}
