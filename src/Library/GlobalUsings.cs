// Inside this library "Stream" means the namespace of the text streams.
global using ByteStream = System.IO.Stream;
