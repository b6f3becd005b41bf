/*
 * Turns the bytes of a .wav file into 16-bit samples and back, wholly in memory and without shared
 * state. Read walks the file's chunks, takes the format from one and returns at the first samples
 * that follow it. Sounds.Load passes the result on to a Sound and reports an InvalidDataException
 * as a fault in the file. Write puts a fixed head before the samples.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Recorded sounds as .wav files: 16 bits, one or two channels.</summary>
public static class WaveFile
{
    const int c_HeadSize = 44;

    public static (short[] Samples, int Rate, int Channels) Read(ReadOnlySpan<byte> file)
    {
        if (file.Length < 12 || !file[..4].SequenceEqual("RIFF"u8) || !file[8..12].SequenceEqual("WAVE"u8))
            throw new InvalidDataException("It is no wave file.");
        (int rate, int channels) = (0, 0);
        // A rate of 0 means that no format has been read yet, so samples that come before it are
        // skipped like an unknown chunk.
        for (int at = 12; at + 8 <= file.Length;)
        {
            ReadOnlySpan<byte> name = file[at..(at + 4)];
            // A chunk that claims more than the file holds is cut to what is left, so Slice stays
            // in range. Comparing unsigned keeps huge sizes from turning negative.
            int size = (int)Math.Min(BinaryPrimitives.ReadUInt32LittleEndian(file[(at + 4)..]), (uint)(file.Length - at - 8));
            ReadOnlySpan<byte> part = file.Slice(at + 8, size);
            if (name.SequenceEqual("fmt "u8) && size >= 16)
            {
                channels = BinaryPrimitives.ReadUInt16LittleEndian(part[2..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(part[4..]);
                if (BinaryPrimitives.ReadUInt16LittleEndian(part[14..]) != 16 || channels is < 1 or > 2 || rate is < 8000 or > 48000)
                    throw new InvalidDataException("Only 16 bits, one or two channels and 8000 to 48000 samples a second can be played.");
            }
            else if (name.SequenceEqual("data"u8) && rate > 0) return (MemoryMarshal.Cast<byte, short>(part).ToArray(), rate, channels);
            // Chunks start at even offsets: one of 5 bytes moves on by 8 + 5 + 1 = 14.
            at += 8 + size + size % 2;
        }
        throw new InvalidDataException("It has no samples.");
    }

    public static byte[] Write(ReadOnlySpan<short> samples, int rate, int channels)
    {
        var file = new byte[c_HeadSize + samples.Length * 2];
        "RIFF    WAVEfmt "u8.CopyTo(file);
        // Leaves out the first 8 bytes: two samples make 48 bytes, and 40 is written.
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(4), file.Length - 8);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(16), 16);
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(20), 1);
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(22), (short)channels);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(24), rate);
        // Bytes a second: 44100 in two channels gives 176400.
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(28), rate * channels * 2);
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(32), (short)(channels * 2));
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(34), 16);
        "data"u8.CopyTo(file.AsSpan(36));
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(40), samples.Length * 2);
        MemoryMarshal.AsBytes(samples).CopyTo(file.AsSpan(c_HeadSize));
        return file;
    }
}
