/*
 * Lets callers get a StoryResult for a story and an answer, complete it, push stories by id, and
 * find a row by its trigger.
 */
namespace Tovlin.Progression.Stories;

/// <summary>What other features can do with stories.</summary>
public interface IStoryService : IService
{
    void Complete(StoryResult result);

    void CompleteWorkBranchesReward(StoryResult result);

    StoryResult GenerateReward(StoryEvent story, StoryActionPrototype action);

    void TryPushAutoStory();

    void Push(string storyId, bool saveOther);

    StoryEventPrototype? GetPrototypeByTrigger(string id);
}
