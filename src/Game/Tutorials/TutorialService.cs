namespace Tovlin.Tutorials;

[Pending("tutorials")]
public sealed class TutorialService(
    Context context, TutorialStepFactory tutorialStepFactory, TutorialTriggerFactory tutorialTriggerFactory,
    GameTriggerService gameTriggerService, SaveService saveService)
    : PendingService(context, tutorialStepFactory, tutorialTriggerFactory, gameTriggerService, saveService)
{
    public void Setup() { }

    public void StartTutorial(string id) => _ = id;
}
