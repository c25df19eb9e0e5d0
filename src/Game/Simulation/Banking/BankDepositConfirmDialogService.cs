/*
 * Hands its three services to PendingScreenService and adds no behaviour of its own.
 */
namespace Tovlin.Simulation.Banking;

[Pending("the question before a deposit")]
public sealed class BankDepositConfirmDialogService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
