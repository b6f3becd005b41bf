namespace Game;

/// <summary>A dialog that <see cref="ConfirmCtrl"/> opens and then tells what it is about.</summary>
public interface IConfirmDialog
{
    void ShowConfirmInfo(Confirmation info);
}
