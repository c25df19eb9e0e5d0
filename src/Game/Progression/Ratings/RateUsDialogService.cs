/*
 * Adds no members to PendingScreenService and just passes its three arguments on.
 */
namespace Tovlin.Progression.Ratings;

[Pending("the question for a rating")]
public sealed class RateUsDialogService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
