using LightNet;

namespace GameMessages;

[MessageID(9017), Protocal(ProtocalKind.Binary), Discardable]
public class RpcWitnessTotal : CmdOrRpc
{
    public int num;
}

[MessageID(9018), Protocal(ProtocalKind.Binary), Discardable]
public class RpcWitnessMy : CmdOrRpc
{
    public int num;
}

/// <summary>Somebody began to watch the own snake.</summary>
[MessageID(9020), Protocal(ProtocalKind.Binary)]
public class RpcWitnessNewAdd : CmdOrRpc
{
    public uint id;
    public string name;
}

/// <summary>A ready-made line that somebody sent across the screen.</summary>
[MessageID(9021), Protocal(ProtocalKind.Binary)]
public class RpcWitnessWords : CmdOrRpc
{
    public uint type, id;
    public string name;
    public int wordID;
}

[MessageID(9028), Protocal(ProtocalKind.Binary)]
public class RpcCustomWitnessWords : CmdOrRpc
{
    public uint id;
    public string name, words;
}

/// <summary>A ready-made line that goes with a gift.</summary>
[MessageID(9043), Protocal(ProtocalKind.Binary)]
public class RpcWitnessWordsGift : RpcWitnessWords
{
    public int giftID, cnt;
}

[MessageID(9044), Protocal(ProtocalKind.Binary)]
public class RpcStartWitness : CmdOrRpc
{
    public uint roleID;
}
