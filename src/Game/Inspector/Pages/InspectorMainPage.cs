/*
 * Adds nothing of its own: the whole page comes from InspectorMainPageBase.
 */
namespace Tovlin.Inspector.Pages;

[Pending("the cheat page")]
public sealed class InspectorMainPage : InspectorMainPageBase;
