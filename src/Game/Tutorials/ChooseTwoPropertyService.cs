/*
 * Passes its constructor arguments on to PendingService and adds no behaviour of its own.
 */
namespace Tovlin.Tutorials;

[Pending("a choice of two things")]
public sealed class ChooseTwoPropertyService(Context context, GameApi api, UiService ui) : PendingService(context, api, ui);
