namespace LightNet;

/// <summary>The body of one frame on its way between the packer and a client. The array may be longer than the body and is used again.</summary>
public struct BinaryPacket(ushort protocalID, byte[] data, int length)
{
    public ushort protocalID = protocalID;
    public byte[] data = data;
    public int Length = length;
}
