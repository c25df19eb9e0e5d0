/*
 * Adds no members to IService, only a distinct type.
 */
namespace Tovlin.Ui;

public interface IAlertService : IService;
