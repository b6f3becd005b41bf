using GameMessages;

namespace Game;

/// <summary>Fires one fixed skill; whether it may is left to the server.</summary>
public class InGameSkillButton : Component
{
    public int skillID;

    public void OnButtonClick() => GameNetManager.Inst?.Send(new CmdSendSkill { skillID = skillID });
}
