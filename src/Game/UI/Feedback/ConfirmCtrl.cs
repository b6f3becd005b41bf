using GameMessages;

namespace Game;

/// <summary>Opens the popups in which players confirm something. There are none yet, so nobody is asked and nothing is confirmed.</summary>
public class ConfirmCtrl : Component
{
    public static ConfirmCtrl? Inst => null;

    public void ShowConfirmUI(ConfirmType type, object? data, VoidCallback? onSuccess, VoidCallback? onFailure, object? data2 = null) { }
}
