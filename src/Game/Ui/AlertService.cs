/*
 * Serves as IAlertService with no members beyond those of PendingService.
 */
namespace Tovlin.Ui;

[Pending("short alerts")]
public sealed class AlertService(Context context, GameApi api) : PendingService(context, api), IAlertService;
