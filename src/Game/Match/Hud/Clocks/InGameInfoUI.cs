using GameMessages;

namespace Game;

/// <summary>Shows what the server has to say, for as long as it says.</summary>
public class InGameInfoUI : GameNetBehaviour
{
    public override void OnInfoSync(RpcInfoSync msg)
    {
        Owner.Get<Text>()!.Value = msg.info;
        this.Cancel(Cancel);
        this.After(msg.durationSec, Cancel);
    }

    void Cancel() => Owner.Get<Text>()!.Value = "";
}
