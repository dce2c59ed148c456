namespace Lu.Stream;

public static class StringWriter
{
    /// <summary>Gathers text in memory, or in the byte stream behind a caller's writer, and hands it back whole.</summary>
    public sealed class ToStream(StreamWriter? s = null) : IStringWriter
    {
        private readonly TextWriter text = s is null ? new System.IO.StringWriter() : s;

        public string Value
        {
            get
            {
                if (text is not StreamWriter { BaseStream: var bytes }) return text.ToString() ?? "";
                text.Flush();
                bytes.Position = 0;
                using var reader = new StreamReader(bytes, leaveOpen: true);
                return reader.ReadToEnd();
            }
        }

        public void Write(string value) => text.Write(value);
        public void Write(char value) => text.Write(value);
    }
}
