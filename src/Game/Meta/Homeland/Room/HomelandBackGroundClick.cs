using HomelandSocial;

namespace Game;

/// <summary>The ground of the homeland: a click puts down what is being moved and closes the list of homes, the wheel zooms.</summary>
public class HomelandBackGroundClick : Component, IPointerClick, IScroll
{
    public void OnPointerClick(PointerEvent pointer)
    {
        HomelandFurnitureShower.Inst?.OnConfirmClicked();
        if (HomeUI.Inst?.m_CurrentState == HomeUIState.Normal && HomeLandSocialRanksUI.Inst is { visible: true } homes) homes.Hide();
    }

    public void OnScroll(PointerEvent pointer) => HomelandController.Inst?.OnWheel(pointer.Wheel);
}
