using GameMessages;

namespace Game;

/// <summary>Has the button on its object open a module.</summary>
public class ModuleButton : Component
{
    public OpenModuleType m_ModuleType;

    public void onClickBtn() => JumpModuleManager.Inst?.JumpModule(m_ModuleType);

    protected override void OnCreated()
    {
        if (m_ModuleType != OpenModuleType.NoneType) Owner.Get<Button>()?.Clicked.Add(onClickBtn);
    }
}
